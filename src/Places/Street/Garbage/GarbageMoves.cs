/*
 * Builds the animator controllers of bins, lorry and weather vane once, as static fields that all
 * users share. Each consists of one layer with a resting or looping state, and triggers start
 * short clips that fall back to rest by themselves. Clips find their targets by part name, and
 * other code fires the triggers by string, so both spellings must stay in step. Key times are
 * shares of a clip's length, not seconds.
 */
namespace Bravonauts.Places.Street;

/// <summary>How bins chew, spit and rumble, and how the lorry takes a bag.</summary>
internal static class GarbageMoves
{
    public static readonly AnimatorController Bin = BuildBin();
    public static readonly AnimatorController Lorry = BuildLorry();

    /// <summary>In the wind.</summary>
    public static readonly AnimatorController Vane = BuildVane();

    private static AnimatorController BuildBin()
    {
        AnimatorController controller = new AnimatorController { Name = "Street bin" }.Triggers("Punch", "SpitOut", "Dump").Bools("isTippedOver");
        AnimatorLayer layer = controller.AddLayer("Bin");
        AnimatorState calm = layer.AddState("Calm",
            Clip.Named("Calm", 4.2f).Bone("Eyes").Scale(0).Scale(0.3f).Scale(0.32f, y: 0.1f).Scale(0.35f).Scale(0.9f)
                .Scale(0.92f, y: 0.1f).Scale(0.95f).Looping());
        // Three bites, each smaller than the last: the jaw opens by 30, 24 and 14 degrees and
        // shuts after each.
        Add("Munch", "Punch", Clip.Named("Munch", 1)
            .Bone("Body").Stretch(0, 1).Stretch(0.08f, 0.84f).Stretch(0.2f, 1.1f).Stretch(0.34f, 0.93f).Stretch(0.48f, 1.05f)
            .Stretch(0.62f, 0.95f).Stretch(0.78f, 1.02f).Stretch(1, 1).Swing(z: 4, cycles: 3)
            .Bone("Jaw").Turn(0).Turn(0.12f, x: 2).Turn(0.24f, x: 30).Turn(0.36f).Turn(0.5f, x: 24).Turn(0.62f)
            .Turn(0.74f, x: 14).Turn(0.86f).Turn(1));
        // The shaking ends at 0.45, before the burst at 0.56, when the body shoots up and the jaw
        // opens widest.
        Add("Spit", "SpitOut", Clip.Named("Spit", 1.1f)
            .Bone("Body").Stretch(0, 1).Stretch(0.2f, 0.86f).Stretch(0.45f, 0.8f).Stretch(0.56f, 1.25f, Ease.OutBack)
            .Stretch(0.75f, 0.95f).Stretch(1, 1)
            .Turn(0).Turn(0.4f, x: 12).Turn(0.56f, x: -16).Turn(0.8f, x: 3).Turn(1).Swing(z: 7, cycles: 4, to: 0.45f)
            .Bone("Jaw").Turn(0).Turn(0.12f, x: 8).Turn(0.24f).Turn(0.36f, x: 8).Turn(0.48f).Turn(0.56f, x: 40).Turn(0.8f, x: 10).Turn(1));
        Add("Rumble", "Dump", Clip.Named("Rumble", 0.6f)
            .Bone("Body").Stretch(0, 1).Stretch(0.15f, 0.9f).Stretch(0.4f, 1.07f).Stretch(0.7f, 0.97f).Stretch(1, 1).Swing(z: 6, cycles: 4)
            .Bone("Jaw").Turn(0).Turn(0.2f, x: 10).Turn(0.35f, x: 2).Turn(0.5f, x: 9).Turn(0.65f, x: 1).Turn(0.8f, x: 5).Turn(1));

        // Over the heads of whoever holds it, away from him.
        AnimatorState tipped = layer.AddState("Tipped over",
            Clip.Named("Tipped over", 0.5f).Bone("Body").Move(0, y: 1.55f, z: 0.05f).Turn(0, x: -116).Swing(x: 7, cycles: 1).Looping());
        calm.To(tipped).When("isTippedOver").Over(0.25f);
        tipped.To(calm).WhenNot("isTippedOver").Over(0.25f);
        return controller;

        // A trigger cuts in from any state, even the tipped one. The clip then ends in Calm, and
        // from there the bin tips again if isTippedOver still holds.
        void Add(string name, string trigger, Clip clip)
        {
            AnimatorState state = layer.AddState(name, clip);
            layer.AnyTo(state).When(trigger).Over(0.05f);
            state.To(calm).AtEnd().Over(0.08f);
        }
    }

    private static AnimatorController BuildVane()
    {
        var controller = new AnimatorController { Name = "Vane" };
        controller.AddLayer("Wind")
            .AddState("Turning", Clip.Named("Turning", 9).Bone("Vane").Turn(0, y: -20).Turn(0.3f, y: 35).Turn(0.45f, y: 20)
                .Turn(0.7f, y: -40).Turn(0.85f, y: -25).Swing(y: 6, cycles: 7).Looping());
        return controller;
    }

    private static AnimatorController BuildLorry()
    {
        AnimatorController controller = new AnimatorController { Name = "Lorry's load" }.Triggers("LoadThrowedIn");
        AnimatorLayer layer = controller.AddLayer("Load");
        // Has no clip and only gives the dip a place to return to. The dip starts and ends at
        // stretch 1 and turn 0, so nothing jumps.
        AnimatorState calm = layer.AddState("Calm");
        AnimatorState dips = layer.AddState("Dips",
            Clip.Named("Dips", 0.6f).Bone("Dip").Stretch(0, 1).Stretch(0.15f, 0.92f).Stretch(0.4f, 1.04f).Stretch(0.65f, 0.985f)
                .Stretch(1, 1).Turn(0).Turn(0.2f, x: -2).Turn(0.5f, x: 1).Turn(1));
        layer.AnyTo(dips).When("LoadThrowedIn").Over(0.03f);
        dips.To(calm).AtEnd().Over(0.05f);
        return controller;
    }
}
