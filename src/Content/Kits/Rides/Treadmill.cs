/*
 * Builds a treadmill and connects its belt, runner's seat, lights and sensing volumes to one
 * activity. Shape lays the model along X with its front at positive X, and leaves named spots and
 * light parts that AddTo looks up, so names must match in both places. The moving surface is split
 * in two by AddBelt: a cloth that is seen and a hidden box that carries bodies. AddFeeler and the
 * "Room" volume both come from AddVolume and cover the same ground at different heights.
 */
using System.Numerics;
using Bravonauts.Belts;
using Bravonauts.Casting;
using Bravonauts.Content.Modelling;
using Bravonauts.Handling;
using Bravonauts.Rides;
using Bravonauts.SceneServices;
using Bravonauts.Seats;

namespace Bravonauts.Content.Kits;

/// <summary>A treadmill that starts when somebody is on it. A tap calls the nearest friend.</summary>
public static class Treadmill
{
    private const float Length = 2.6f;
    private const float Width = 1.05f;
    private const float Height = 0.3f;

    /// <summary>Degrees by which its front looks towards the child.</summary>
    private const float Turn = 28;

    public static TreadmillActivity AddTo(Scene scene, Standing place, RideColors colors)
    {
        // Turn is added to the place's own: a place turned by 10 gives 38.
        SceneObject treadmill = Shape(colors).AddTo(scene, place with { Turn = place.Turn + Turn });
        ComposablePeggedActivity runners = PlaySetHandling.AddSeats(treadmill, Traits.Pegged, "Runner");
        MonoSnapPeg peg = runners.snapPegs[0];
        // Faces the runner along positive X, towards the bars and the "Front" spot.
        peg.Transform.LocalEulerAngles = new Vector3(0, 90, 0);

        // The belt, and all that is seen behind the runner: the body itself is for pulling it off.
        treadmill.AddTouchBox(new Vector3(0.2f, Height / 2, 0), new Vector3(Length + 0.4f, Height + 0.1f, Width + 0.1f));
        TouchInputComponent touch = treadmill.AddTouchBox(new Vector3(0.2f, 0.8f, Width / 2), new Vector3(Length + 0.4f, 1.6f, 0.1f));
        treadmill.Add<AnswersTouch>(it => it.squash = new Vector3(0.03f, -0.05f, 0.03f));
        return treadmill.Add<TreadmillActivity>(it =>
        {
            (it.touchComponent, it.conveyorBelt, it.peggedActivity) = (touch, AddBelt(treadmill, colors.Car(0)), runners);
            it.steps.snapPeg = peg;
            it.steps.frontOfTreadmill = treadmill.Find("Front")!.Transform;
            // "Step 1" is on the ground behind the belt, at X = -2, and "Step 2" beside it, on the
            // child's side.
            it.steps.entryPoints = [treadmill.Find("Step 1")!.Transform, treadmill.Find("Step 2")!.Transform];
            it.initialActorFilterObject = scene.FilterFor(Traits.Humanoid, Traits.Idle);
            // Things only, and none that is still held or already on a peg. It has to be set
            // before droppedThingsObject, which reads it back from the activity.
            it.nonHumanoidActorFilterObject =
                scene.Carrier<TraitBasedActorFilter>(things =>
                    (things.mustHaveAll, things.cannotHaveAny) = ([Traits.Thing], [Traits.Dragged, Traits.Pegged]));
            it.colliderTrigger = AddFeeler(treadmill);
            // Reaches from the ground to 1.2, much higher than the feeler, which covers only 0.3
            // to 0.7.
            it.droppedThingsObject =
                scene.Carrier<LetGoOverActorSource>(source =>
                    (source.place, source.actorFilterObject) =
                        (AddVolume(treadmill, "Room", from: 0, to: 1.2f), it.nonHumanoidActorFilterObject));
            // Numbers run from 1 to 3, as Shape names the parts. A missing part or renderer would
            // not be noticed until its use.
            it.onOffLights = [.. Enumerable.Range(1, 3).Select(number => treadmill.Find($"Light {number}")!.Get<MeshRenderer>()!)];
        });
    }

    /// <summary>Right above the belt.</summary>
    private static MonoActorColliderTrigger AddFeeler(SceneObject treadmill)
    {
        SceneObject feeler = AddVolume(treadmill, "Feeler", from: Height, to: Height + 0.4f).SceneObject;
        return feeler.Add<MonoActorColliderTrigger>(it => (it.layer, it.DoOnEnterSelf, it.DoOnExitSelf) = (1 << Layers.Named("Actors"), true, true));
    }

    /// <summary>As long and wide as the belt. No ray ends there.</summary>
    private static BoxCollider AddVolume(SceneObject treadmill, string name, float from, float to)
    {
        // The middle lies halfway between from and to: 0.3 and 0.7 give a middle of 0.5 and a
        // height of 0.4. The width of 0.91 is the gap between the side rails, so change it
        // together with cloth, belt and rails.
        SceneObject volume = new(name, treadmill.Transform, new Vector3(0, (from + to) / 2, 0)) { Layer = Layers.IgnoreRays };
        return volume.Add<BoxCollider>(it => (it.Size, it.IsTrigger) = (new Vector3(Length, to - from, Width - 0.14f), true));
    }

    private static SimpleConveyorBelt AddBelt(SceneObject treadmill, Color stripes)
    {
        // A hair above the hidden belt, whose top is exactly at Height.
        SceneObject top = new("Cloth", treadmill.Transform, new Vector3(0, Height + 0.01f, 0));
        Material cloth = new("Belt", Shaders.Plastic)
        {
            MainTexture = Dots.Picture("Treadmill stripes", 64, 8, place => place.X % 1 < 0.3f ? stripes : Bright.Ink, repeats: true),
            MainTextureScale = new Vector2(5, 1),
        };
        cloth.Values.SetFloat("_Smoothness", 0);
        MeshRenderer look = top.Add<MeshRenderer>(it => (it.mesh, it.SharedMaterial) = (Shapes.Floor(Length, Width - 0.14f), cloth));

        // It carries to the back, and only bodies lie on it: whoever stands there hangs on the runner's peg.
        const float thickness = 0.1f;
        // No size is set on the collider below, so the object's scale gives it its extent. With
        // its middle at 0.25 and a thickness of 0.1 the top comes to 0.3. The half turn points its
        // own X to the back.
        SceneObject belt = new("Belt", treadmill.Transform, new Vector3(0, Height - thickness / 2, 0)) { Layer = Layers.IgnoreRays };
        (belt.Transform.LocalEulerAngles, belt.Transform.LocalScale) = (new Vector3(0, 180, 0), new Vector3(Length, thickness, Width - 0.14f));
        belt.Add<BoxCollider>();
        return belt.Add<SimpleConveyorBelt>(it =>
        {
            (it.layer, it.MaxSpeed, it.distanceEffect) = (1 << Layers.Named("Actors"), 3, thickness);
            // The animation sits on the cloth and shifts only its texture; belt and cloth
            // themselves stay where they are.
            it.animation.Add(top.Add<TextureOffsetConveyorBeltAnimation>(run => (run.meshRenderer, run.reverse) = (look, true)));
        });
    }

    private static Model Shape(RideColors colors) => new("Treadmill", make =>
    {
        make.Block(new Vector3(Length, Height, Width - 0.1f), default, Bright.Ink);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // The product with side is a float before it is halved, giving -0.525 and 0.525. A
            // rail 0.14 wide thus begins 0.455 from the middle, where the belt ends.
            float z = side * Width / 2;
            make.Block(new Vector3(Length + 0.3f, Height + 0.06f, 0.14f), new Vector3(0, 0, z), colors.Frame);
            make.Tube([new(Length / 2, 0.2f, z), new(Length / 2 + 0.12f, 1.1f, z), new(Length / 2 - 0.1f, 1.22f, z),
                new(Length / 2 - 0.7f, 1, z)], 0.055f, colors.Trim);
        }

        make.Block(new Vector3(0.2f, 0.44f, Width + 0.14f), new Vector3(Length / 2 + 0.12f, 1, 0), colors.Frame, new Vector3(0, 0, -14));
        for (int i = 0; i < 3; i++)
        {
            // Parts of their own, so that each lamp has a renderer that can be switched alone.
            // They stand at Z = -0.34, 0 and 0.34.
            make.Part($"Light {i + 1}", new Vector3(Length / 2 + 0.12f, 1.5f, (i - 1) * 0.34f), it =>
            {
                it.Finish = Finish.Glowing;
                it.Ball(0.11f, default, Color.White);
            });
        }

        make.Spot("Runner", new Vector3(-0.1f, Height + 0.02f, 0));
        make.Spot("Front", new Vector3(4, Height, 0));
        make.Spot("Step 1", new Vector3(-Length / 2 - 0.7f, 0, 0));
        make.Spot("Step 2", new Vector3(-0.3f, 0, -1.3f));
    });
}
