/*
 * Builds a bucket of suds with a long brush in it and hands back the brush. AddTo makes the pail
 * first, because the peg, the touch box and the Bucket component belong to it, and then gives the
 * brush that peg to rest on. A tap on the pail, or something coming to or leaving the peg, calls
 * the Bucket, which drives the animator and the splash set up here. The peg, the moving parts and
 * the triggers are found by name, so those strings have to match.
 */
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>A long brush that stands upside down in a bucket of suds.</summary>
internal static class BrushInBucket
{
    private const float HeadHeight = 1;

    private static readonly Model BrushModel = new("Brush", make =>
    {
        make.Rod(new Vector3(0, 0.06f, 0), new Vector3(0, HeadHeight, 0), 0.055f, Bright.Honey);
        make.Ball(0.09f, new Vector3(0, 0.08f, 0), Bright.Cherry);
        // Its centre is half its height below HeadHeight, so it reaches from 0.6 to 1.0 and ends
        // level with the stick.
        make.Block(new Vector3(0.66f, 0.4f, 0.14f), new Vector3(0, HeadHeight - 0.2f, 0), Bright.Cherry, round: 0.06f);
        make.Finish = Finish.Dull;
        make.Block(new Vector3(0.62f, 0.36f, 0.24f), new Vector3(0, HeadHeight - 0.18f, -0.16f), Bright.Sun, round: 0.06f, low: Bright.Honey);
    });

    /// <summary>Its part "Bubbles" can bob.</summary>
    private static readonly Model BucketModel = new("Bucket", make =>
    {
        make.Part("Pail", default, pail =>
        {
            // Each pair is a distance from the axis and a height. The line runs up the outside,
            // over the rim and down the inside to a floor at 0.1, so the pail is hollow.
            pail.Turned([new(0, 0), new(0.38f, 0), new(0.52f, 0.66f), new(0.46f, 0.66f), new(0.35f, 0.1f), new(0, 0.1f)],
                default, Bright.Sky, round: 0.03f);
            pail.Tube([new(-0.5f, 0.58f, 0), new(-0.42f, 0.32f, -0.4f), new(0, 0.22f, -0.54f), new(0.42f, 0.32f, -0.4f),
                new(0.5f, 0.58f, 0)], 0.025f, Bright.Silver);
            pail.Part("Bubbles", new Vector3(0, 0.55f, 0), bubbles =>
            {
                // The fixed seed gives the same heap of bubbles each time.
                var dice = new RandomSource(11);
                for (int i = 0; i < 22; i++)
                {
                    // The root spreads the balls evenly over the disc instead of crowding them in
                    // the middle: half of them lie within 0.25 of the 0.35.
                    float reach = 0.35f * MathF.Sqrt(i / 22f);
                    Vector2 at = Sunflower.Way(i) * reach;
                    // Balls sink by a fifth of their reach, about 0.07 at the edge, which makes
                    // the heap a dome.
                    bubbles.Ball(dice.Range(0.1f, 0.17f), new Vector3(at.X, dice.Range(0, 0.07f) + 0.08f - reach * 0.2f, at.Y), Color.White,
                        low: Color.FromHex("CDE9FA"));
                }
            });
            pail.Spot("Brush", new Vector3(0, 0.42f, 0));
        });
    });

    private static readonly AnimatorController Moves = BuildMoves();

    public static Brush AddTo(Scene scene, Vector3 place)
    {
        SceneObject pail = BucketModel.AddTo(scene, place);
        SnapPeg rest = pail.AddPeg("Brush");
        rest.LetWobble();
        Bucket bucket = pail.Add<Bucket>(it =>
        {
            it.animator = pail.Add<Animator>(animator => animator.controller = Moves);
            it.splashParticles = pail.AddParticles("Splash", new Vector3(0, 0.65f, 0), MakeSplash);
        });
        pail.AddTouchBox(new Vector3(0, 0.35f, 0), new Vector3(0.9f, 0.7f, 0.9f));
        pail.Add<InputHandler>(it => it.onPointerDown.Call(bucket, static (bucket, _) => bucket.Punch()));
        rest.OnItemAttach.Call(bucket, static (it, item, peg) => it.OnItemAttachedToPeg(item, peg));
        rest.OnItemRemove.Call(bucket, static (it, item, peg) => it.OnItemRemovedFromPeg(item, peg));

        DragAndConnectAgent agent = CommandedThing.AddTo(scene, BrushModel, place, rest);
        // This end of the brush goes to the peg. Turned by 172 degrees, the brush stands on its
        // head and leans 8 degrees from upright.
        agent.snapHoleTransform = new SceneObject("Head in bucket", agent.Transform, new Vector3(0, HeadHeight, 0)).Transform;
        agent.snapHoleTransform.LocalEulerAngles = new Vector3(0, 0, 172);
        agent.holdingRefTransform!.LocalPosition = new Vector3(0, 0.2f, 0);
        return agent.SceneObject.Add<Brush>(it =>
        {
            (it.restPeg, it.bucket, it.handHoldingAngle) = (rest, bucket, 10);
            it.headTransformRef = new SceneObject("Head", agent.Transform, new Vector3(0, HeadHeight, 0.26f)).Transform;
        });
    }

    private static void MakeSplash(ParticleSystem foam)
    {
        (foam.solid, foam.SharedMaterial, foam.loops) = (EffectForms.Drop, Finishes.Of(Finish.Shiny), false);
        foam.towards = Vector3.UnitY;
        foam.spread = (5, 50);
        foam.speed = (1.6f, 3.2f);
        foam.gravity = 1;
        foam.bounce = 0.1f;
        (foam.lifetime, foam.size) = ((0.5f, 0.9f), (0.06f, 0.16f));
        foam.startColors = new Gradient(Color.White, Color.FromHex("CDE9FA"));
        // Drops keep nearly their full size for 70% of their life and then shrink to nothing, so
        // they don't vanish abruptly.
        foam.sizeOverLife = Curve.Through((0, 1), (0.7f, 0.9f), (1, 0));
    }

    private static AnimatorController BuildMoves()
    {
        // Bucket sets these triggers by the same names.
        AnimatorController controller = new AnimatorController { Name = "Bucket" }.Triggers("Punch", "BubbleBob");
        // The stretch starts and ends at 1, the pail's resting shape, so the return to Still has
        // no jump.
        Add("Punch", Clip.Named("Punch", 0.6f).Bone("Pail").Stretch(0, 1).Stretch(0.15f, 0.82f).Stretch(0.4f, 1.1f).Stretch(0.7f, 0.97f)
            .Stretch(1, 1).Swing(z: 5, cycles: 3));
        Add("BubbleBob", Clip.Named("Bob", 0.9f).Bone("Bubbles").Stretch(0, 1).Stretch(0.2f, 1.7f).Stretch(0.45f, 0.7f)
            .Stretch(0.7f, 1.15f).Stretch(1, 1));
        return controller;

        void Add(string trigger, Clip clip)
        {
            // Each trigger has a layer of its own, because Bucket.Punch sets both at once and the
            // pail and its bubbles have to move together.
            AnimatorLayer layer = controller.AddLayer(trigger);
            AnimatorState still = layer.AddState("Still");
            AnimatorState moving = layer.AddState("Moving", clip);
            layer.AnyTo(moving).When(trigger).Over(0.05f);
            moving.To(still).AtEnd().Over(0.05f);
        }
    }
}
