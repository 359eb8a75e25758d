/*
 * Builds a bee from two models and wires it to be touched. Make sets up a root with the touch box,
 * the Animator and the reaction, and below it a Body object that carries the mesh and both wings.
 * The clips from MakeMoves find these objects by name, so the names in Make and in the clips must
 * stay the same. Models and controller are static and shared by all bees made here.
 */
namespace Bravonauts.Places.PartyTower;

/// <summary>On its way to the party with a hat on. Touched, it loops the loop.</summary>
internal static class PartyBee
{
    private const string Trick = "Loop";

    /// <summary>Behind whoever flies past.</summary>
    private const float Depth = 0.8f;

    private static readonly Model Body = new("Party bee", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Ball(new Vector3(0.62f, 0.5f, 0.5f), default, TowerLook.Lemon);
        // Two black bands, centred at x -0.09 and 0.25. The turn of 90 about z lays each can along
        // the body.
        foreach (float x in (ReadOnlySpan<float>)[-0.16f, 0.18f])
        {
            make.Can(0.49f, 0.14f, new Vector3(x + 0.07f, 0, 0), Bright.Ink, new Vector3(0, 0, 90), round: 0.05f);
        }

        make.Ball(new Vector3(0.36f, 0.36f, 0.36f), new Vector3(-0.62f, 0.1f, 0), Bright.Ink);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // Both eyes sit on the -z side, towards the viewer, and the pupils a little further
            // out so that the white doesn't cover them.
            make.Ball(new Vector3(0.12f, 0.15f, 0.08f), new Vector3(-0.68f + side * 0.13f, 0.16f, -0.32f), Bright.White);
            make.Ball(new Vector3(0.06f, 0.08f, 0.04f), new Vector3(-0.7f + side * 0.13f, 0.15f, -0.39f), Bright.Ink);
        }

        make.Turned([new(0, 0), new(0.19f, 0), new(0, 0.46f)], new Vector3(-0.62f, 0.42f, 0), TowerLook.Pink, round: 0.02f, sides: 20);
        make.Ball(new Vector3(0.07f), new Vector3(-0.62f, 0.88f, 0), TowerLook.Cyan);
    });

    private static readonly Model Wing = new("Bee's wing", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Ball(new Vector3(0.22f, 0.46f, 0.05f), new Vector3(0, 0.42f, 0), Color.FromHex("DDF6FF"));
    });

    private static readonly AnimatorController Moves = MakeMoves();

    public static SceneObject Make()
    {
        var bee = new SceneObject("Party bee");
        SceneObject body = new("Body", bee.Transform);
        // Depth goes into the mesh and the wings and not into Body's own position, which is what
        // the clips move.
        Body.Make(body.Transform, new Vector3(0, 0, Depth));
        foreach ((string name, float z) in (ReadOnlySpan<(string, float)>)[("Front wing", -0.16f), ("Back wing", 0.16f)])
        {
            SceneObject wing = new(name, body.Transform, new Vector3(0.05f, 0.34f, z + Depth));
            Wing.Make(wing.Transform);
        }

        // Belongs to the root, so it stays where it is while Body flies its loop.
        TouchInputComponent touch = bee.AddTouchBox(new Vector3(0, 0.2f, Depth), new Vector3(1.9f, 1.7f, 0.9f));
        bee.Add<BalloonHuntBeeTappableReaction>(it =>
        {
            (it.anim, it.animTrigger) = (bee.Add<Animator>(moves => moves.controller = Moves), Trick);
            (it.audioEffectSoundGroup, it.touchInputComponent) = ("sfx_phpt_bee_loops", touch);
        });
        return bee;
    }

    private static AnimatorController MakeMoves()
    {
        AnimatorController controller = new AnimatorController { Name = "Party bee" }.Triggers(Trick);
        AnimatorLayer layer = controller.AddLayer("Body");
        AnimatorState hovers = layer.AddState("Hovers", Clip.Named("Hovers", 1.6f).Bone("Body").Bob(y: 0.16f).Looping());
        // Path and turn fit together: the head points to -x, so the bee leaves that way and
        // climbs. At 0.5 it is 1.5 up, upside down and heading for +x. At 1 it is back at its
        // place after -360, which looks like 0, so hovering goes on without a jump. The two eases
        // make the turn fastest at the top.
        AnimatorState loops = layer.AddState(Trick, Clip.Named(Trick, 1)
            .Bone("Body").Turn(0).Turn(0.5f, z: -180, ease: Ease.InQuad).Turn(1, z: -360, ease: Ease.OutQuad).Move(0)
            .Move(0.3f, x: -0.9f, y: 0.5f).Move(0.5f, y: 1.5f).Move(0.7f, x: 0.9f, y: 0.5f).Move(1));
        // Loops is entered from Hovers alone, so a touch in the middle of a loop doesn't start it
        // afresh.
        hovers.To(loops).When(Trick);
        loops.To(hovers).AtEnd();
        // A layer of its own keeps the wings beating during the loop. They swing in opposite
        // directions.
        controller.AddLayer("Wings")
            .AddState("Flap", Clip.Named("Flap", 0.12f).Bone("Front wing").Swing(x: 34).Bone("Back wing").Swing(x: -34).Looping());
        return controller;
    }
}
