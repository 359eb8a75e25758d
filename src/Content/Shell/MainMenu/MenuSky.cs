/*
 * Builds the live backdrop of the menu: light and camera, three rows of rolling hills, drifting
 * clouds, a sun with rays, and a gull and a plane that cross now and then. AddTo is the way in and
 * makes the camera first, because the hills and the sun need it. The methods here only put models,
 * colliders, clips and settings together; what moves and answers later are the components they
 * add. The animator controllers are built once and shared by each menu that is built.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Kits;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Sets;
using Bravonauts.Menus;
using Bravonauts.TapToys;

namespace Bravonauts.Content.Shell;

/// <summary>What lies behind the row of places, and answers every finger: a sun as big as a hill, clouds, a gull, a plane.</summary>
public static class MenuSky
{
    /// <summary>From here on nothing is seen in the widest window.</summary>
    private const float Edge = 19;

    /// <summary>Where the meadow is seen below the row of places.</summary>
    private const float BelowPictures = -4.75f;

    /// <summary>
    /// The camera stands at z = -25 and things farther away have a larger z, so this is its
    /// distance from the plane z = 0.
    /// </summary>
    private const float CameraDistance = 25;
    /// <summary>
    /// Must stay larger than the depth of whatever is to be touched in front of it. The sun is the
    /// deepest of these, at 9.
    /// </summary>
    private const float BehindAll = 14;
    private const int Rays = 12;
    /// <summary>
    /// Starts and ends at 0, as do the two curves below, so that a wobble begins and ends at rest
    /// without a jump.
    /// </summary>
    private static readonly Curve Swelling = Curve.Through((0, 0), (0.12f, 0.16f), (0.28f, 0.04f), (0.45f, 0.12f), (0.7f, 0.03f), (1, 0));
    private static readonly Curve Waving =
        Curve.Through((0, 0), (0.1f, 0.17f), (0.25f, -0.14f), (0.4f, 0.16f), (0.55f, -0.1f), (0.7f, 0.08f), (0.85f, -0.04f), (1, 0));
    private static readonly Curve CloudWobble = Curve.Through((0, 0), (0.15f, 0.24f), (0.4f, -0.1f), (0.65f, 0.08f), (1, 0));

    /// <summary>On the hills of each row, from the nearest.</summary>
    private static readonly Model[][] Growing =
    [
        [Trees.Blossoming[0], Plants.Bushes[0], Trees.Apple, Plants.BerryBushes[0], Trees.Blossoming[1]],
        [Houses.Cottages[0], Trees.Leafy[0], Trees.Birches[0], Houses.Cottages[1], Trees.Leafy[1], Houses.Cottages[2], Trees.Leafy[2]],
        Trees.Poplars,
    ];

    /// <summary>
    /// A changed copy; Lights.Day itself stays as it is for other sets.
    /// </summary>
    private static readonly SetLight Light = Lights.Day with
    {
        SkyTop = Color.FromHex("58B8F0"),
        SkyBottom = Color.FromHex("CDEBFA"),
        HazeRange = new Vector2(30, 120),
    };

    /// <summary>
    /// The names are the triggers that the crosser's component can set. One without a clip is still
    /// declared, but leads to no movement of its own.
    /// </summary>
    private static readonly AnimatorController GullMoves = MakeMoves(
        "Gull in the sky",
        ("Bounce", Clip.Named("Bounce", 0.9f).Bone("Body").Move(0).Move(0.15f, y: -0.25f).Move(0.45f, y: 1.1f, ease: Ease.OutQuad)
            .Move(0.8f, y: -0.15f, ease: Ease.InQuad).Move(1).Turn(0).Turn(0.4f, x: -40).Turn(0.75f, x: 15).Turn(1)),
        ("WagTail", Clip.Named("Wag tail", 1).Bone("Body").Swing(y: 24, cycles: 4).Turn(0).Turn(0.2f, x: -25).Turn(0.7f, x: -20).Turn(1)),
        ("EyeBlink", null));

    private static readonly AnimatorController PlaneMoves = MakeMoves(
        "Plane in the sky",
        ("DoIdle", null),
        ("Loop", LoopTheLoop()),
        ("Boost", null));

    private static readonly AnimatorController Bursting = MakeBurst();

    public static void AddTo(Scene scene)
    {
        Light.AddTo(scene, 40);
        SceneObject eye = scene.Create("Camera", new Vector3(0, 0, -CameraDistance));
        Camera camera = eye.Add<Camera>(it => it.fieldOfView = 28);
        AddHills(scene, camera);
        for (int i = 0; i < 6; i++)
        {
            // The six start at x = -13.2, -7, -0.8, 5.4, 11.6 and 17.8, within Edge on both sides,
            // and by turns high and low. Depth and size both follow i % 3: those farther back are
            // larger, at z = 3, 4, 5 with 0.8, 0.98, 1.16.
            AddCloud(scene, new Vector3(-13.2f + i * 6.2f, i % 2 == 0 ? 4.6f : 3.1f, 3 + i % 3), 0.8f + i % 3 * 0.18f,
                Skies.Clouds[i % Skies.Clouds.Length]);
        }

        scene.AddSkyToTouch(BehindAll);
        AddSun(scene, eye.Transform);
        AddSeagull(scene);
        AddPlane(scene);
    }

    private static void AddHills(Scene scene, Camera camera)
    {
        SceneObject world = scene.Create("Hills");
        world.Add<LoopingParallaxBackground>(it =>
        {
            it.mainCamera = camera;
            (it.settings.autoScrollSpeed, it.settings.depth) = (-12, 1.1f);
            // Row 0 is the nearest. Growing needs an entry for each row of SkyThings.Hills, or
            // AddRow fails on its index.
            for (int row = 0; row < SkyThings.Hills.Length; row++)
            {
                it.layers.Add(AddRow(world, row));
            }
        });
    }

    private static ParallaxLayerVo AddRow(SceneObject world, int row)
    {
        // Three rounds of the three hill shapes that i % 3 picks from the row.
        const int count = 9;
        // Seeded by the row, so the hills look the same at each visit. A draw added or moved below
        // changes everything that grows after it.
        var dice = new RandomSource(row + 3);
        // Rows farther back are larger, higher and shifted sideways, so that their tops show
        // between those in front: row 0 has scale 1 at height -6.4, row 2 has 1.24 at -4.6.
        var layer = new ParallaxLayerVo
        {
            name = $"Row {row}",
            spacing = SkyThings.HillWidth,
            scale = 1 + row * 0.12f,
            positionOffset = new Vector2(row * 1.7f, -6.4f + row * 0.9f)
        };
        for (int i = 0; i < count; i++)
        {
            // The hills of a row are all made at the same spot. The layer lists them as tiles with
            // a spacing, and the parallax background sets them side by side.
            SceneObject hill = SkyThings.Hills[row][i % 3].Make(world.Transform, new Vector3(0, 0, 1 + row * 3));
            hill.MakeTouchable();
            hill.Add<Handling.AnswersTouch>();
            layer.tiles.Add(hill.Transform);
            // Hills 1, 4 and 7 of the nearest row, all of the same shape, so one place fits the
            // three of them.
            if (row == 0 && i % 3 == 1)
            {
                AddLittleSun(hill.Transform, new Vector3(0.9f, 0.15f, -1.45f));
            }

            Model[] grows = Growing[row];
            // Stands 0.35 below the hill's highest point, so that its foot is sunk in the slope
            // and doesn't float when it is placed off the middle.
            grows[(i + dice.Range(0, 2)) % grows.Length]
                .Make(hill.Transform, new Vector3(dice.Range(-0.5f, 0.5f), SkyThings.Hills[row][i % 3].Bounds.Max.Y - 0.35f, 0.2f),
                    scale: dice.Range(0.42f, 0.52f));
        }

        return layer;
    }

    private static void AddLittleSun(Transform hill, Vector3 place)
    {
        SceneObject sun = SkyThings.LittleSun.Make(hill, place, scale: 1.2f);
        // Reaches from 0 to 1.2 in height, so it stands on the sun's foot and isn't centred on it.
        sun.Add<BoxCollider>(it => (it.Center, it.Size) = (new Vector3(0, 0.6f, 0), new Vector3(0.9f, 1.2f, 0.3f)));
        sun.Add<TouchInputComponent>();
        sun.Add<Animator>(it => it.controller = Bursting);
        sun.Add<Sky_Sun_Burst>();
    }

    private static void AddCloud(Scene scene, Vector3 place, float size, Model model)
    {
        SceneObject cloud = model.AddTo(scene, place, 0, size);
        cloud.MakeTouchable();
        // A child of the cloud, so the rain drifts along with it. It starts a little behind the
        // cloud's middle.
        ParticleSystem rain = new SceneObject("Rain", cloud.Transform, new Vector3(0, 0.2f, 0.3f)).Add<ParticleSystem>(drops =>
        {
            drops.loops = true;
            (drops.solid, drops.SharedMaterial) = (EffectForms.Drop, Finishes.Of(Finish.Shiny));
            drops.towards = -Vector3.UnitY;
            drops.spread = (0, 3);
            drops.speed = (2.4f, 3);
            drops.area = new Vector3(2.6f, 0.2f, 0.3f);
            drops.gravity = 0.4f;
            drops.lifetime = (0.9f, 1.2f);
            drops.size = (0.13f, 0.2f);
            drops.streak = 0.05f;
            drops.startColors = new Gradient(Color.FromHex("8CD4FA"), Color.FromHex("4FA8F0"));
        });
        cloud.Add<Sky_Clouds>(it =>
        {
            it.wobbleCurve = CloudWobble;
            it.rainParticleSystem = rain;
            it.cloudSpeed = -0.12f;
            it.xMinMax = new Vector2(-Edge, Edge);
        });
    }

    private static void AddSun(Scene scene, Transform eye)
    {
        // Left of the middle, but not beyond a tall window's edge.
        float aside = Math.Clamp(scene.Stage.Get<Screen>().Aspect * 9.4f - 3.6f, 0, 4.8f);
        // The shift is worked out once, when the scene is built. A tall window with aspect 0.5
        // gives 0.5 * 9.4 - 3.6 = 1.1; from an aspect of about 0.9 on it stays at 4.8.
        SceneObject sun = SkyThings.Sun.AddTo(scene, new Vector3(-aside, 4.7f, 9));
        var ring = new SceneObject("Rays", sun.Transform);
        List<Transform> rays = [];
        for (int i = 0; i < Rays; i++)
        {
            SceneObject ray = SkyThings.Ray.Make(ring.Transform);
            // Twelve rays stand 30 degrees apart. The 360f keeps the division exact for numbers
            // that don't divide 360.
            ray.Transform.LocalEulerAngles = new Vector3(0, 0, i * 360f / Rays);
            rays.Add(ray.Transform);
        }

        sun.MakeTouchable();
        sun.Add<Sky_Sun>(it =>
        {
            it.cameraTransform = eye;
            it.wobbleCurve = Swelling;
            it.rayWobbleCurve = Waving;
            it.rays = rays;
        });
        // Not part of the ring of rays, and kept upright by its own component. The model must have
        // a part called "Eyes", or building the menu fails.
        SceneObject face = SkyThings.Face.Make(sun.Transform);
        face.Add<StaysUpright>();
        face.Add<BlinksNowAndThen>(it => it.eyes = face.Find("Eyes")!.Transform);
    }

    private static void AddSeagull(Scene scene)
    {
        SceneObject gull = AddCrosser(scene, "Seagull", new Vector3(0, 2.2f, -3), new Vector3(1.9f, 1.5f, 1.9f), GullMoves,
            out SceneObject body, out Animator moves);
        AddGull(body);
        SceneObject drop = HideIn(scene, SkyThings.Drop);
        SceneObject dab = HideIn(scene, SkyThings.Dab);
        gull.Add<ScreenCrosserSeagull>(it =>
        {
            it.direction = Direction.RANDOM;
            // Turns round at 17.1 on either side, a little inside Edge.
            it.xMinMax = new Vector2(-Edge, Edge) * 0.9f;
            it.timeBetweenAppearances = 5;
            it.crossingSpeed = 11;
            it.animator = moves;
            it.poop = drop;
            it.poopSplat = dab;
            it.seagullButt = body.Transform;
            it.floorHeight = BelowPictures;
        });
    }

    private static void AddPlane(Scene scene)
    {
        SceneObject plane = AddCrosser(scene, "Plane", new Vector3(0, 4.1f, 1), new Vector3(1.8f, 2, 3), PlaneMoves,
            out SceneObject body, out Animator moves);
        SceneObject model = SkyThings.Plane.Make(body.Transform);
        Doll pilot = Doll.Add(Heroes.Twirlo, model.Find("Seat")!);
        // Multiplies, and so keeps whatever scale the doll came with.
        pilot.Model.Transform.LocalScale *= 0.8f;
        Keep(pilot.Animator, "isSitting");
        model.Find("Propeller")!.Add<SimpleRotater>(it => (it.onStart, it.speed, it.localAxis) = (true, 900, Vector3.UnitZ));
        // The trails hang on the model, like pilot and propeller, so they follow the plane through
        // its loop.
        plane.Add<ScreenCrosser_Plane>(it =>
        {
            it.direction = Direction.RANDOM;
            it.xMinMax = new Vector2(-Edge, Edge) * 0.9f;
            it.timeBetweenAppearances = 8;
            it.crossingSpeed = 9;
            (it.animator, it.boostParticle, it.fartParticle) =
                (moves, AddTrail(model, "Boost", Bright.White, Bright.Silver),
                    AddTrail(model, "Puffs", Bright.Lime, Color.FromHex("8DBB4A")));
        });
    }

    private static void AddGull(SceneObject parent)
    {
        Doll gull = Doll.Add(Birds.Seagull, parent);
        gull.Model.Transform.LocalScale *= 2.7f;
        Keep(gull.Animator, "isFlying");
    }

    /// <summary>
    /// Set whenever the figure is enabled and not just once here, so that it takes up its posture
    /// again after having been switched off.
    /// </summary>
    private static void Keep(Animator figure, string posture) =>
        figure.SceneObject.Add<OnEnableEvent>(it => it.onEnable.Call(figure, moves => moves.SetBool(posture, true)));

    /// <summary>
    /// Three levels, so that two movements don't overwrite each other: the crosser's component
    /// moves the outermost object, and the clips move "Body" under the animator. The collider is on
    /// the outermost one, so it stays on the line of flight while the body bounces or loops.
    /// </summary>
    private static SceneObject AddCrosser(Scene scene, string name, Vector3 place, Vector3 size, AnimatorController controller,
        out SceneObject body, out Animator moves)
    {
        SceneObject crosser = scene.Create(name, place);
        crosser.Add<BoxCollider>(it => it.Size = size);
        moves = new SceneObject("Moves", crosser.Transform).Add<Animator>(it => it.controller = controller);
        body = new SceneObject("Body", moves.Transform);
        return crosser;
    }

    /// <summary>
    /// Lies in the scene switched off, ready for the gull's component to use.
    /// </summary>
    private static SceneObject HideIn(Scene scene, Model model)
    {
        SceneObject template = model.AddTo(scene, default);
        template.SetActive(false);
        return template;
    }

    /// <summary>
    /// Blows out behind the plane, towards -Z. Unlike the rain it isn't set to loop; one run of 1.1
    /// at 26 per second makes about 28 puffs.
    /// </summary>
    private static ParticleSystem AddTrail(SceneObject plane, string name, Color from, Color to) =>
        new SceneObject(name, plane.Transform, new Vector3(0, 0, -1.3f)).Add<ParticleSystem>(puffs =>
        {
            (puffs.solid, puffs.SharedMaterial) = (EffectForms.Puff, Finishes.Of(Finish.Dull));
            puffs.duration = 1.1f;
            puffs.ratePerSecond = 26;
            puffs.towards = -Vector3.UnitZ;
            puffs.spread = (0, 16);
            puffs.speed = (0.8f, 1.8f);
            (puffs.drag, puffs.lifetime, puffs.size) = (2, (0.7f, 1.1f), (0.3f, 0.62f));
            (puffs.startColors, puffs.sizeOverLife) = (new Gradient(from, to), Curve.Through((0, 0.3f), (0.25f, 1), (0.6f, 0.9f), (1, 0)));
        });

    /// <summary>Up, over on its back and round, one length ahead.</summary>
    private static Clip LoopTheLoop()
    {
        const float radius = 1.3f;
        const int steps = 8;
        Clip loop = Clip.Named("Loop", 2.1f);
        // Runs up to and including 8, as the ninth key closes the circle. At share 0.25 the plane
        // is at y = 1.3, z = 1.3 and points straight up; at 0.5 it is at y = 2.6 on its back; at 1
        // it is back at the start after a full turn.
        for (int i = 0; i <= steps; i++)
        {
            float share = i / (float)steps;
            float angle = share * MathF.Tau;
            loop.Bone("Body").Move(share, y: radius * (1 - MathF.Cos(angle)), z: radius * MathF.Sin(angle)).Turn(share, x: -share * 360);
        }

        return loop;
    }

    private static AnimatorController MakeBurst()
    {
        AnimatorController controller = new AnimatorController { Name = "Little sun" }.Bools("isBursting");
        AnimatorLayer layer = controller.AddLayer("Base");
        AnimatorState nodding = layer.AddState("Nodding",
            Clip.Named("Nod", 2.4f).Looping().Bone("Head").Swing(z: 7, cycles: 1).Bone("Rays").Swing(z: 7, cycles: 1));
        Clip burst = Clip.Named("Burst", 1);
        // Each entry is a time, the head's size and the rays' size. Both shrink first, then the
        // rays shoot out farther than the head.
        foreach ((float at, float head, float rays) in ((float, float, float)[])[(0, 1, 1), (0.1f, 0.85f, 0.7f), (0.25f, 1.35f, 1.7f),
            (0.6f, 1.1f, 1.45f), (1, 1, 1)])
        {
            // Turn belongs to the rays, the bone named last. They turn steadily and end at -120
            // degrees.
            burst.Bone("Head").Scale(at, head, head, head).Bone("Rays").Scale(at, rays, rays, rays).Turn(at, z: -120 * at);
        }

        AnimatorState bursting = layer.AddState("Bursting", burst);
        nodding.To(bursting).When("isBursting").Over(0.05f);
        // Waits for isBursting to fall and not for the end of the clip. Until then the sun stays
        // in this state.
        bursting.To(nodding).WhenNot("isBursting").Over(0.2f);
        return controller;
    }

    private static AnimatorController MakeMoves(string name, params ReadOnlySpan<(string Trigger, Clip? Clip)> moves)
    {
        // The span is copied to an array because LINQ can't work on a span. Names without a clip
        // are declared as well, so that setting them finds a trigger.
        AnimatorController controller = new AnimatorController { Name = name }.Triggers([.. moves.ToArray().Select(move => move.Trigger)]);
        AnimatorLayer layer = controller.AddLayer("Base");
        AnimatorState idle = layer.AddState("Idle",
            Clip.Named("Bob", 1.8f).Looping().Bone("Body").Move(0).Move(0.25f, y: 0.12f).Move(0.75f, y: -0.12f).Move(1));
        foreach ((string trigger, Clip? clip) in moves)
        {
            // Without a clip the entry gets neither a state nor a transition, and the figure goes
            // on bobbing.
            AnimatorState state = clip == null ? idle : layer.AddState(trigger, clip);
            if (clip != null)
            {
                state.To(idle).AtEnd().Over(0.2f);
                // From any state, so a new poke can break into a move that is still running. Left
                // alone, the move goes back to idle at its end.
                layer.AnyTo(state).When(trigger);
            }
        }

        return controller;
    }
}
