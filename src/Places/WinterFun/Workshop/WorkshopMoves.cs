/*
 * Builds three animation controllers in code, once, when the class is first used. Each declares
 * its triggers and bools by name, then adds layers, states with clips, and the transitions that
 * those names set off. Clips move the bones they name, with key times given as shares of the
 * clip's length. Sleigh and pot answer a punch with a short clip and come back to calm, while the
 * cup only switches things on and off.
 */
namespace Bravonauts.Places.WinterFun;

/// <summary>How the sleigh takes what lands on it, how the pot pours, and how the cup fills.</summary>
internal static class WorkshopMoves
{
    public static readonly AnimatorController Sleigh = BuildSleigh();
    public static readonly AnimatorController Pot = BuildPot();
    public static readonly AnimatorController Cup = BuildCup();

    private static AnimatorController BuildSleigh()
    {
        AnimatorController controller = new AnimatorController { Name = "Sleigh" }.Triggers("PunchLeft", "PunchRight", "PunchUp", "PunchDown");
        AnimatorLayer layer = controller.AddLayer("Body");
        AnimatorState calm = layer.AddState("Calm");
        // A swing that dies away: 7 degrees, 4 back, 2, then level. The first peak comes at 0.15
        // of 0.8 seconds, after 0.12. "Rocks right" has the same keys with the signs turned round.
        Add("PunchLeft", Clip.Named("Rocks left", 0.8f).Bone("Body").Turn(0).Turn(0.15f, z: 7).Turn(0.4f, z: -4).Turn(0.65f, z: 2).Turn(1));
        Add("PunchRight", Clip.Named("Rocks right", 0.8f).Bone("Body").Turn(0).Turn(0.15f, z: -7).Turn(0.4f, z: 4).Turn(0.65f, z: -2).Turn(1));
        Add("PunchUp", Clip.Named("Springs up", 0.7f).Bone("Body").Move(0).Move(0.25f, y: 0.12f).Move(0.5f, y: -0.03f).Move(1).Turn(0)
            .Turn(0.25f, x: -6).Turn(0.6f, x: 2).Turn(1));
        Add("PunchDown", Clip.Named("Dips", 0.7f).Bone("Body").Move(0).Move(0.18f, y: -0.09f).Move(0.45f, y: 0.04f).Move(1).Turn(0)
            .Turn(0.2f, x: 4).Turn(0.5f, x: -2).Turn(1));
        return controller;

        // Gives each trigger a state that can start from anywhere and falls back to Calm when its
        // clip ends. It uses layer and calm from above, so both must be set before the first call,
        // and the trigger must be among those declared on the controller.
        void Add(string trigger, Clip clip)
        {
            AnimatorState state = layer.AddState(clip.Name, clip);
            layer.AnyTo(state).When(trigger).Over(0.04f).Again();
            state.To(calm).AtEnd().Over(0.05f);
        }
    }

    private static AnimatorController BuildPot()
    {
        AnimatorController controller = new AnimatorController { Name = "Tea pot" }.Triggers("Punch").Bools("isPouring");
        AnimatorLayer layer = controller.AddLayer("Pot");
        AnimatorState calm = layer.AddState("Calm",
            Clip.Named("Simmers", 1.6f).Bone("Lid").Move(0).Move(0.1f, y: 0.02f).Move(0.2f).Move(0.6f).Move(0.68f, y: 0.03f)
                .Move(0.78f).Move(1).Looping());
        // The tilt of 22 degrees is there from the first key, so it is the blend of 0.15 seconds
        // from Calm that makes the pot lean over.
        AnimatorState pours = layer.AddState("Pours", Clip.Named("Pours", 0.5f).Bone("Pot").Turn(0, x: 22).Swing(z: 3, cycles: 2).Looping());
        AnimatorState lands = layer.AddState("Lands",
            Clip.Named("Lands", 0.5f).Bone("Pot").Stretch(0, 1).Stretch(0.2f, 0.84f).Stretch(0.5f, 1.08f).Stretch(0.75f, 0.97f)
                .Stretch(1, 1).Bone("Lid").Move(0).Move(0.3f, y: 0.12f).Move(0.6f).Move(1));
        calm.To(pours).When("isPouring").Over(0.15f);
        pours.To(calm).WhenNot("isPouring").Over(0.2f);
        // Also cuts into pouring. The way back leads through Calm, from where the pot pours again
        // if isPouring is still set.
        layer.AnyTo(lands).When("Punch").Over(0.03f);
        lands.To(calm).AtEnd().Over(0.05f);
        return controller;
    }

    private static AnimatorController BuildCup()
    {
        AnimatorController controller = new AnimatorController { Name = "Tea cup" }.Triggers("HideCreamTopInstantly")
            .Bools("isPouringParticlesOn", "isCreamTopOn");
        // Cream and drops have a layer each, so the cup can be filled and poured into
        // independently.
        AnimatorLayer cream = controller.AddLayer("Cream");
        AnimatorState empty = cream.AddState("Empty", Clip.Named("Empty", 0.3f).Bone("Cream").Hide(0));
        AnimatorState full = cream.AddState("Full",
            Clip.Named("Full", 0.6f).Bone("Cream").Show(0).Stretch(0, 0.2f).Stretch(0.5f, 1.2f).Stretch(0.75f, 0.93f).Stretch(1, 1));
        // No blending here or below, since hidden and shown have nothing in between. The cream's
        // growth comes from the clip itself, from 0.2 past full size to 1.
        empty.To(full).When("isCreamTopOn").Over(0);
        full.To(empty).WhenNot("isCreamTopOn").Over(0);
        full.To(empty).When("HideCreamTopInstantly").Over(0);
        AnimatorLayer drops = controller.AddLayer("Drops");
        AnimatorState dry = drops.AddState("Dry", Clip.Named("Dry", 0.3f).Bone("Drops").Hide(0));
        AnimatorState wet = drops.AddState("Wet", Clip.Named("Wet", 0.3f).Bone("Drops").Show(0));
        dry.To(wet).When("isPouringParticlesOn").Over(0);
        wet.To(dry).WhenNot("isPouringParticlesOn").Over(0);
        return controller;
    }
}
