/*
 * Makes a bee out of a single model whose named parts are moved by clips. Make adds the touch box,
 * the Animator and the reaction to the model's object; a touch then sets the trigger that
 * MakeMoves ties to the trick. The part names "Body", WingBeats.Left and WingBeats.Right link the
 * model to the clips and must agree in both.
 */
using Bravonauts.Content.Animation;
using static Bravonauts.Content.Animation.Postures;

namespace Bravonauts.Places.PartyTower;

/// <summary>A fat bee that loops the loop when a finger touches it.</summary>
internal static class SkyBee
{
    private const string Trick = "Loops the loop";

    private static readonly Model Look = new("Sky bee", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Part("Body", default, body =>
        {
            body.Ball(new Vector3(0.5f, 0.5f, 0.62f), default, Bright.Sun);
            foreach (float at in (ReadOnlySpan<float>)[-0.3f, 0.04f])
            {
                // A level ring is stood upright by using its Z as Y, so that it goes round the
                // body's long axis. The radius shrinks away from the middle as the body does:
                // 0.448 at -0.3 and about 0.484 at 0.04.
                body.Tube(Rings.Level(0.49f - MathF.Abs(at) * 0.14f, 0, 24).Select(place => new Vector3(place.X, place.Z, at)).ToArray(), 0.07f, Bright.Ink, steps: 1);
            }

            body.Ball(new Vector3(0.06f, 0.06f, 0.16f), new Vector3(0, 0, -0.7f), Bright.Ink);
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                body.Ball(0.13f, new Vector3(side * 0.22f, 0.14f, 0.5f), Bright.White);
                body.Ball(0.07f, new Vector3(side * 0.25f, 0.15f, 0.6f), Bright.Ink);
                body.Tube([new(side * 0.12f, 0.42f, 0.34f), new(side * 0.2f, 0.68f, 0.46f)], 0.025f, Bright.Ink, steps: 1);
                body.Ball(0.06f, new Vector3(side * 0.2f, 0.7f, 0.48f), Bright.Ink);
                // The part's origin is the hinge. The wing's ball lies 0.42 outwards from it, so
                // turning the part makes the outer end beat. Being inside Body, the wings go along
                // through the loop.
                body.Part(side < 0 ? WingBeats.Left : WingBeats.Right, new Vector3(side * 0.12f, 0.44f, -0.02f), wing =>
                    wing.Ball(new Vector3(0.46f, 0.04f, 0.27f), new Vector3(side * 0.42f, 0, 0), Color.FromHex("DFF6FF")));
            }
        });
    });

    private static readonly AnimatorController Moves = MakeMoves();

    public static SceneObject Make()
    {
        SceneObject bee = Look.Make(scale: 1.2f);
        bee.AddTouchBox(default, new Vector3(1.8f));
        Animator moves = bee.Add<Animator>(it => it.controller = Moves);
        // The touch input is looked up on the bee, so AddTouchBox has to come first.
        bee.Add<BalloonHuntBeeTappableReaction>(it =>
            (it.anim, it.animTrigger, it.audioEffectSoundGroup, it.touchInputComponent) = (moves, Trick, "sfx_phpt_bee_loops", bee.Get<TouchInputComponent>()));
        return bee;
    }

    private static AnimatorController MakeMoves()
    {
        AnimatorController controller = new AnimatorController { Name = "Sky bee" }.Triggers(Trick);
        AnimatorLayer layer = controller.AddLayer("Base");
        // The signs are mirrored so that both wings rise together: a Wave of 0 gives -20 and 20, a
        // Wave of 1 gives -54 and 54.
        AnimatorState buzzing = layer.AddState("Buzzing", Loop("Buzzing", 0.16f, static time => Pose.Rest.Turn(WingBeats.Left, 0, 0, -20 - 34 * Wave(time)).Turn(WingBeats.Right, 0, 0, 20 + 34 * Wave(time)), poses: 8));
        // A circle of radius 0.9 around a point 0.9 above the bee, in four equal quarters of -90
        // each. The nose points to +z, so it leads the way: up at 0.25, backwards on its head at
        // 0.5, down at 0.75.
        AnimatorState trick = layer.AddState(Trick, Clip.Named(Trick, 0.9f).Bone("Body")
            .Turn(0).Turn(0.25f, x: -90).Turn(0.5f, x: -180).Turn(0.75f, x: -270).Turn(1, x: -360)
            .Move(0).Move(0.25f, y: 0.9f, z: 0.9f).Move(0.5f, y: 1.8f).Move(0.75f, y: 0.9f, z: -0.9f).Move(1));
        // Over(0) cuts straight into the trick, so the answer to a touch isn't blended; the way
        // back takes a short blend.
        layer.AnyTo(trick).When(Trick).Over(0);
        trick.To(buzzing).AtEnd().Over(0.05f);
        return controller;
    }
}
