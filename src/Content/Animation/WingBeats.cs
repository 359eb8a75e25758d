using static Bravonauts.Content.Animation.Postures;

namespace Bravonauts.Content.Animation;

/// <summary>How wings are folded and how they beat: the faster their owner flies, the faster.</summary>
public static class WingBeats
{
    public const string Left = "WingLeft";
    public const string Right = "WingRight";

    public static readonly AnimatorController Controller = Build();

    private static AnimatorController Build()
    {
        AnimatorController controller = new AnimatorController { Name = "Wings" }.Floats("FlappingBlend").Bools("isFlying");
        AnimatorLayer layer = controller.AddLayer("Wings");
        AnimatorState folded = layer.AddState("Folded", Loop("Folded", 2.6f, static time => Spread(-34 + 5 * Wave(time), 24)));

        // Even a slow beat is quicker than the eye likes to count.
        AnimatorState beating = layer.AddState("Beating", Blend.Along("FlappingBlend", (0, Beat(0.26f, 34)), (1, Beat(0.15f, 52))));
        folded.To(beating).When("isFlying").Over(0.08f);
        beating.To(folded).WhenNot("isFlying").Over(0.25f);
        return controller;
    }

    private static Clip Beat(float seconds, float reach) =>
        Loop("Beat", seconds, time => Spread(12 + reach * Wave(time), 18 * Wave(time + 0.25f)), poses: 8);

    /// <summary>Degrees up from level, and back.</summary>
    private static Pose Spread(float up, float back) => Pose.Rest.Turn(Left, 0, -back, -up).Turn(Right, 0, back, up);
}
