using System.Numerics;
using Bravonauts.Content.Figures;

namespace Bravonauts.Content.Animation;

/// <summary>How the arms stand while hands are full. It lies over all else, so that nobody waves with a tray.</summary>
public static class Holding
{
    /// <summary>Both hands before the chest.</summary>
    private static readonly Clip Carrying = Clip.Still("Carrying", Pose.Rest.RightHand(0.16f, 0.16f, 0.36f).LeftHand(-0.16f, 0.16f, 0.36f));

    /// <summary>Leaves everything to the layers below.</summary>
    private static readonly Clip Nothing = Clip.Still("Nothing", Pose.Rest);

    public static void Add(AnimatorController controller, Repertoire repertoire)
    {
        controller.Floats("armBlend", "leftArmVertical", "leftArmHorizontal", "rightArmVertical", "rightArmHorizontal", "spine",
            "handAngle_Right").Bools("isHoldingItem");
        if (!repertoire.HasHands)
        {
            return;
        }

        // With "armBlend" at 1 five numbers from 0 to 1 say how each arm and the back stand.
        AnimatorLayer layer = controller.AddLayer("Holding");
        AnimatorState free = layer.AddState("Free");
        AnimatorState holding = layer.AddState("Holding", Blend.Along("armBlend", (0, Carrying), (1, Blend.Together(
            Arm("rightArm", Posing.RightArm, Skeleton.HandRight),
            Arm("leftArm", Posing.LeftArm, Skeleton.HandLeft),
            Blend.Along("spine", (0, Nothing), (0.01f, Back(24)), (0.5f, Back(0)), (1, Back(-20)))))));
        free.To(holding).When("isHoldingItem").Over(0.15f);
        holding.To(free).WhenNot("isHoldingItem").Over(0.2f);
        AddWork(holding, layer.AddState("Emptying", StreetWork.EmptyingArms), "isEmptyingBin");

        // One thing in the right hand: the number is how far the arm is raised, in degrees.
        AnimatorLayer hand = controller.AddLayer("Hand");
        AnimatorState low = hand.AddState("Low");
        AnimatorState raised = hand.AddState("Raised", Blend.Along("handAngle_Right", (0, Raised(0)), (90, Raised(90)), (180, Raised(180))));
        low.To(raised).WhenAbove("handAngle_Right", 0.5f).Over(0.15f);
        raised.To(low).WhenBelow("handAngle_Right", 0.5f).Over(0.2f);
        AddWork(raised, hand.AddState("Scrubbing", StreetWork.ScrubbingArm), "isBrushing");
        AddDeeds(controller.AddLayer("Deeds")
            .Only(Skeleton.ArmLeft, Skeleton.ForearmLeft, Skeleton.HandLeft, Skeleton.ArmRight, Skeleton.ForearmRight, Skeleton.HandRight));
    }

    /// <summary>Full hands that do something with what they hold.</summary>
    private static void AddWork(AnimatorState still, AnimatorState work, string condition)
    {
        still.To(work).When(condition).Over(0.2f);
        work.To(still).WhenNot(condition).Over(0.2f);
    }

    /// <summary>Only for these a full hand leaves its place: it takes food to the mouth, and swings what is there to be swung.</summary>
    private static void AddDeeds(AnimatorLayer layer)
    {
        AnimatorState free = layer.AddState("Free");
        foreach (Move deed in (ReadOnlySpan<Move>)[Actions.Eat, Actions.Drink, Actions.SwingMallet])
        {
            AnimatorState state = layer.AddState(deed.Clip.Name, deed.Clip);
            layer.AnyTo(state).When(deed.Start).Over(0.1f);
            state.To(free).When(deed.Stop).Over(0.15f);
            state.To(free).AtEnd().Over(0.15f);
        }
    }

    private delegate Pose ArmPose(Pose pose, float forward, float outward, float bend, float fold, float twist);

    /// <summary>
    /// Up from hanging (0) over straight ahead to overhead (1), and out from before the body (0) to the side (1). At 0 and 0 the arm is
    /// free.
    /// </summary>
    private static Blend Arm(string name, ArmPose arm, string hand)
    {
        return Blend.Across(name + "Horizontal", name + "Vertical",
            (0, 0, Nothing), (0.5f, 0, At(12, 10)), (1, 0, At(0, 40)),
            (0, 0.5f, At(82, -24)), (0.5f, 0.5f, At(86, 4)), (1, 0.5f, At(40, 84)),
            (0, 1, At(158, -6)), (0.5f, 1, At(168, 16)), (1, 1, At(150, 46)));

        Clip At(float forward, float outward)
        {
            Pose pose = arm(Pose.Rest, forward, outward, 14, 0, 0);
            Vector3 level = pose.Serving().TurnOf(hand);
            return Clip.Still("Arm", pose.Turn(hand, level.X, level.Y, level.Z));
        }
    }

    private static Clip Back(float bow) => Clip.Still("Back", Pose.Rest.Chest(bow: bow));

    private static Clip Raised(float degrees) => Clip.Still("Raised", Pose.Rest.RightArm(forward: degrees, outward: 8, bend: 10));
}
