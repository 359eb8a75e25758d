namespace Bravonauts.Content.Animation;

/// <summary>Turns the head by numbers, on top of whatever it does.</summary>
public static class Looking
{
    public static void Add(AnimatorController controller)
    {
        controller.Floats("headRotation_horizontal", "headRotation_vertical", "NeckX", "NeckY").Bools("HeadIdling").Triggers("MoveHead");

        // 1 is 90 degrees up, or to the figure's right.
        AddLayer(controller, "Nod").AddState("Nod", Blend.Along("headRotation_vertical", (-1, Head(nod: 90)), (0, Head()), (1, Head(nod: -90))));
        AddLayer(controller, "Turn")
            .AddState("Turn", Blend.Along("headRotation_horizontal", (-1, Head(turn: -90)), (0, Head()), (1, Head(turn: 90))));

        // Looking around for no reason: 1 is as far as one turns without meaning it.
        AnimatorLayer idling = AddLayer(controller, "Idle head");
        AnimatorState still = idling.AddState("Still");
        AnimatorState around = idling.AddState("Around", Blend.Across("NeckX", "NeckY",
            (0, 0, Head()), (1, 0, Head(turn: 28)), (-1, 0, Head(turn: -28)), (0, 1, Head(nod: -12)), (0, -1, Head(nod: 12))));
        still.To(around).When("HeadIdling").Over(0.4f);
        around.To(still).WhenNot("HeadIdling").Over(0.4f);
    }

    private static AnimatorLayer AddLayer(AnimatorController controller, string name)
    {
        AnimatorLayer layer = controller.AddLayer(name);
        layer.IsAdditive = true;
        return layer;
    }

    private static Clip Head(float turn = 0, float nod = 0) => Clip.Still("Head", Pose.Rest.Head(nod, turn));
}
