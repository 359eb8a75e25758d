/*
 * Holds the submarine's shape, its loose propeller and the animator that rocks it. All of the hull
 * hangs in one part, "Body", so clips that move this bone carry spout, handle and propeller along.
 * SubmarineKit finds "Body" and "Propeller" by these names, so they can't be changed here alone.
 * The triggers handed out for the animation controller have to fit the states and parameters that
 * BuildMoves sets up.
 */
namespace Bravonauts.Places.Underwater;

/// <summary>A red kettle that swims: its spout is the periscope. It looks along its z axis.</summary>
internal static class SubmarineModel
{
    /// <summary>
    /// These three are measured from the submarine's origin. Since "Body" sits right there, the
    /// same numbers hold for children of either.
    /// </summary>
    public static readonly Vector3 Seat = new(0, 0.74f, -0.1f);
    public static readonly Vector3 Stern = new(0, -0.1f, -1.75f);
    public static readonly Vector3 Chimney = new(0, 1.25f, -0.85f);

    public static readonly Model Shape = new("Submarine", make => make.Part("Body", default, body =>
    {
        body.IsOffGround = true;
        body.Ball(new Vector3(1.08f, 1.05f, 1.5f), default, Bright.Cherry, low: Color.FromHex("B8222C"));
        body.Turned([new(0, -0.16f), new(0.72f, -0.16f), new(0.86f, 0), new(0.8f, 0.16f), new(0, 0.16f)], new Vector3(0, -0.95f, 0),
            Bright.Sun, round: 0.05f, sides: 26);

        // The hatch, from which the driver looks out, with its lid behind him.
        body.Tube(Rings.Level(0.62f, 0.93f, 20), 0.1f, Bright.Sun, steps: 2);
        // Inside, places are relative to the lid, so its knob leans back with it.
        body.Within(new Vector3(0, 1.25f, -0.98f), new Vector3(-68, 0, 0), () =>
        {
            body.Ball(new Vector3(0.6f, 0.15f, 0.6f), default, Bright.Cherry);
            body.Ball(0.14f, new Vector3(0, 0.2f, 0), Bright.Sun);
        });

        // The spout.
        body.Tube([new(0, -0.1f, 1.25f), new(0, 0.05f, 1.9f), new(0, 0.75f, 2.2f), new(0, 1.5f, 2.3f)], 0.26f, Bright.Cherry, 0.14f);
        body.Tube([new(0, 1.45f, 2.28f), new(0, 1.72f, 2.34f), new(0, 1.76f, 2.6f)], 0.17f, Bright.Sun, 0.2f);
        body.Ball(new Vector3(0.16f, 0.16f, 0.06f), new Vector3(0, 1.76f, 2.72f), Color.FromHex("BFF4FF"));

        // The handle.
        body.Tube([new(0, 0.55f, -1.2f), new(0, 1.0f, -1.75f), new(0, 0.75f, -2.2f), new(0, 0.25f, -2.05f)], 0.1f, Bright.Sun);
        foreach (int side in (int[])[-1, 1])
        {
            foreach (float at in (float[])[-0.55f, 0.45f])
            {
                body.Can(0.3f, 0.12f, new Vector3(side * 0.97f, 0.08f, at), Bright.Sun, new Vector3(0, 0, side * -90), round: 0.04f);
                // The pane's middle is 0.04 farther out than that of its ring, 1.01 against 0.97,
                // so that it shows in front of it.
                body.Can(0.21f, 0.12f, new Vector3(side * 1.01f, 0.08f, at), Color.FromHex("9FE6F5"), new Vector3(0, 0, side * -90), round: 0.03f);
            }
        }

        // A part of its own, with its pivot on the axle, so that it can spin or be hidden without
        // the hull.
        body.Part("Propeller", Stern, AddBlades);
    }));

    /// <summary>By itself, once it has come off.</summary>
    public static readonly Model Propeller = new("Loose propeller", make => make.Within(new Vector3(0, 0.8f, 0), default, () => AddBlades(make)));

    private static readonly AnimatorStateId BreaksDown = new() { Name = "Breaks down" };
    private static readonly AnimatorStateId BreaksApart = new() { Name = "Breaks apart" };
    private static readonly AnimatorStateId Coughs = new() { Name = "Coughs" };

    /// <summary>
    /// Made anew at each reading, but with the same state id, by which its reports are told from
    /// those of other clips.
    /// </summary>
    public static AnimationTriggerVo Breakdown => Trigger(BreaksDown, "breakdown");

    public static AnimationTriggerVo BigBreakdown => Trigger(BreaksApart, "bigBreakdown");

    public static AnimationTriggerVo FailedStart => Trigger(Coughs, "failedStart");

    /// <summary>
    /// Must stay below the three state ids. Static initializers run from top to bottom, and
    /// BuildMoves would find them null if it ran earlier.
    /// </summary>
    public static AnimatorController Moves { get; } = BuildMoves();

    /// <summary>
    /// Both propellers come from here and so look alike. The blades lie round the z axis, at 0, 120
    /// and 240 degrees, and SubmarinePropellerController spins them about the same axis.
    /// </summary>
    private static void AddBlades(ModelBuilder propeller)
    {
        propeller.Ball(new Vector3(0.16f, 0.16f, 0.22f), default, Bright.Sun);
        for (int i = 0; i < 3; i++)
        {
            propeller.Within(default, new Vector3(0, 0, i * 120),
                () => propeller.Ball(new Vector3(0.17f, 0.36f, 0.06f), new Vector3(0, 0.42f, 0), Bright.Honey, new Vector3(0, 28, 0)));
        }
    }

    private static AnimationTriggerVo Trigger(AnimatorStateId state, string start) =>
        new() { animatorStateId = state, startTrigger = start, stopTrigger = "stop" };

    private static AnimatorController BuildMoves()
    {
        AnimatorController controller = new AnimatorController { Name = "Submarine" }.Bools("isImmobilized")
            .Triggers("breakdown", "bigBreakdown", "failedStart", "stop");
        AnimatorLayer layer = controller.AddLayer("Body");
        AnimatorState swims = layer.AddState("Swims", Clip.Named("Swims", 3).Bone("Body").Bob(y: 0.07f).Swing(x: 2).Looping());
        AnimatorState lies = layer.AddState("Lies", Clip.Named("Lies", 4).Bone("Body").Swing(x: 5, z: 8).Looping());
        swims.To(lies).When("isImmobilized").Over(0.6f);
        lies.To(swims).WhenNot("isImmobilized").Over(0.6f);
        Add(BreaksDown, "breakdown",
            Clip.Named("Breaks down", 0.9f).Bone("Body").Turn(0).Turn(0.15f, x: 12, z: 7).Turn(0.35f, x: -8, z: -9)
                .Turn(0.6f, x: 5, z: 5).Turn(1));
        Add(BreaksApart, "bigBreakdown",
            Clip.Named("Breaks apart", 1.4f).Bone("Body").Turn(0).Turn(0.12f, x: 20, z: 14).Turn(0.3f, x: -16, z: -18)
                .Turn(0.5f, x: 12, z: 14).Turn(0.75f, x: -5, z: -7).Turn(1));
        // Each squash about keeps the volume: 1.1 x 0.86 x 1.06 is 1.0, so the kettle seems soft
        // and doesn't seem to grow.
        Add(Coughs, "failedStart",
            Clip.Named("Coughs", 1).Bone("Body").Scale(0).Scale(0.15f, 1.1f, 0.86f, 1.06f).Scale(0.3f).Scale(0.45f, 1.12f, 0.84f, 1.06f)
                .Scale(0.62f).Scale(0.75f, 0.94f, 1.1f, 0.96f).Scale(1));
        return controller;

        void Add(AnimatorStateId id, string start, Clip clip)
        {
            AnimatorState state = layer.AddState(id.Name, clip).Hook(() => new AnimationStateEmitter(id));
            layer.AnyTo(state).When(start).Over(0.05f).Again();
            // Both ways out lead to "Swims", even when the engine is broken. With isImmobilized
            // set, it then goes on from there to "Lies", over 0.6 seconds.
            state.To(swims).When("stop").Over(0.15f);
            state.To(swims).AtEnd().Over(0.15f);
        }
    }
}
