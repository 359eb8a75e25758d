/*
 * Assembles planets for a SpacePlan, plain or with a gem. Author runs as the callback of
 * AddWaiting and sets the references that the activity reads when it wakes: ground, centre,
 * shadow, trigger and the spots for the visibility test. Finish then plants the growths on that
 * ground and returns the planet's object. For a gem planet the gem is made first, since the
 * callback needs it, and its events are wired once the planet exists to receive them.
 */
using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>Puts planets together: ground to walk on, what grows there, and the activity that lets the hero land.</summary>
internal static class PlanetKit
{
    /// <summary>Behind the way on which he walks, and some before it.</summary>
    private static readonly (float X, float Z)[] Places =
    [
        (-12.5f, 4.4f), (-8.4f, 6), (-5, 4.2f), (-1.6f, 6.4f), (2.2f, 4.6f), (5.6f, 6.2f), (9, 4), (12.6f, 5.6f), (-16.5f, 5.5f),
        (16.5f, 4.4f), (-6.6f, -5.2f), (9.6f, -5.4f),
    ];

    /// <summary>
    /// The activity goes through these in order. They lie between the growths behind the way (Z
    /// from 4) and those before it (Z below -5), so nothing stands on the gem.
    /// </summary>
    private static readonly (float X, float Z)[] GemSpots = [(6.5f, 1), (-7, 1.6f), (9.5f, 0.4f), (-10, 0.6f)];

    public static SceneObject Add(SpacePlan plan, PlanetKind kind) =>
        Finish(kind, plan.AddWaiting<PlanetExploreActivity>(kind.Name, author: it => Author(kind, it)));

    /// <summary>One on which a wish gem lies, somewhere else each time.</summary>
    public static SceneObject AddWithGem(SpacePlan plan, PlanetKind kind)
    {
        Wishgem gem = WishgemKit.Make();
        gem.ConnectivityAgent.dynamicDragOffsetAndRotation = true;
        PlanetExploreActivityEnergyBrick planet = plan.AddWaiting<PlanetExploreActivityEnergyBrick>(kind.Name, author: it =>
        {
            // Must come first: the obstacle and the gem spots below hang under the ground that it
            // makes.
            Author(kind, it);
            (it.wishgem, it.stoneShadow) = (gem, AddShadow(it.SceneObject));
            it.stoneNavMeshObstalce = new SceneObject("Gem's place", it.planetSurfaceGO!.Transform)
                .Add<NavObstacle>(static spot => (spot.radius, spot.height) = (0.5f, 1.2f));
            it.wishgemPosRefs = [.. GemSpots.Select(spot => AddSpot(it.planetSurfaceGO, spot))];
        });
        // As the ground's child the gem stays hidden until the planet rises.
        gem.Transform.SetParent(planet.planetSurfaceGO!.Transform, keepWorldPose: false);
        DragAndConnectAgent agent = gem.ConnectivityAgent;
        agent.onPointerClick.Call(planet, static (it, _) => it.HandleWishgemTap());
        agent.onDragBegin.Call(planet, static (it, _) => it.HandleWishgemDragBegin());
        agent.onDragEnd.Call(planet, static (it, _) => it.HandleWishgemDragEnd());
        agent.onAttachedToPeg.Call(planet, static (it, _) => it.HandleWishgemAttachedToPeg());
        return Finish(kind, planet);
    }

    private static void Author(PlanetKind kind, PlanetExploreActivity it)
    {
        // The origin is the top of the ball, and the centre is put Radius below it; from that
        // distance OnWake measures its PlanetRadius of 50.
        SceneObject body = new("Ground", it.Transform) { Layer = SpaceFigures.Ground };
        body.Add<MeshCollider>(static collider => collider.Mesh = PlanetGround.Walkable);
        body.Add<NavSurface>(static surface =>
        {
            // A mask has one bit per layer, so a layer number of 3 would give 8. The activity's
            // walkableLayerMask further down has to name the same layer.
            surface.layerMask = 1 << SpaceFigures.Ground;
            // The ball gets steeper away from its top: about 35 degrees at X 29, Z 0, which 42
            // still admits, and about 43 in the corners at X 29, Z 18.
            surface.settings = new NavSettings { cellSize = 0.2f, maxSlope = 42 };
        });
        body.Add<HeardWhenTouched>();
        body.Add<InputHandler>(finger =>
        {
            finger.onPointerDown.Call(it, static (planet, data) => planet.PlanetSurfacePointerDown(data));
            finger.onDragUpdate.Call(it, static (planet, data) => planet.PlanetSurfaceDragUpdate(data));
        });
        kind.Ground.Make(body.Transform);
        (it.planetSurfaceGO, it.planetCenter) = (body, new SceneObject("Center", body.Transform, new Vector3(0, -PlanetGround.Radius, 0)).Transform);
        it.walkableLayerMask = 1 << SpaceFigures.Ground;
        it.shadow = AddShadow(it.SceneObject);
        // Range(-4, 9) runs from -4 to 4, giving nine spots from X -16 to 16. While one of them is
        // in the picture, the planet isn't put away.
        it.visibilityTestRefs = [.. Enumerable.Range(-4, 9).Select(step => AddSpot(body, (4 * step, 0)))];
        // Hangs under the activity and not under the ground, which is switched off while the
        // planet waits; the trigger must go on noticing the hero then.
        it.activityEnterAreaTrigger = new SceneObject("Near", it.Transform).Add<AreaTrigger>(trigger =>
        {
            trigger.OnOtherTransformEnter.Call(it, static planet => planet.HandleVoltanEnter());
            trigger.OnOtherTransformExit.Call(it, static planet => planet.HandleVoltanExit());
        });
    }

    private static SceneObject Finish(PlanetKind kind, PlanetExploreActivity planet)
    {
        for (int i = 0; i < Places.Length; i++)
        {
            (float x, float z) = Places[i];
            (Model look, string sound, float size) = kind.Growth[i % kind.Growth.Length];

            // Before his way it is too small to hide him.
            float share = z < 0 ? 0.45f : 1 + 0.12f * (i % 3);
            // With three growths, kind and share go round together: behind the way the first keeps
            // its size, the second gets 1.12 times and the third 1.24 times.
            SceneObject thing = look.Make(planet.planetSurfaceGO!.Transform, PlanetGround.At(x, z), scale: size * share);
            thing.Transform.LocalEulerAngles = PlanetGround.TurnAt(x, z);
            thing.AnswerTouch(sound, i % 2 == 0 ? Particles.Sparkle : null, new Vector3(0, 1, -0.4f), swing: 14);
        }

        return planet.SceneObject;
    }

    private static Transform AddSpot(SceneObject body, (float X, float Z) at)
    {
        Transform spot = new SceneObject("Spot", body.Transform, PlanetGround.At(at.X, at.Z)).Transform;
        spot.LocalEulerAngles = PlanetGround.TurnAt(at.X, at.Z) + new Vector3(0, 180, 0);
        return spot;
    }

    /// <summary>
    /// This alpha of 0.6 is what the activity remembers as the full colour; CastShadow only lowers
    /// it, to 0.3 at half the cut-off height.
    /// </summary>
    private static SpriteRenderer AddShadow(SceneObject planet) => new SceneObject("Shadow", planet.Transform).Add<SpriteRenderer>(static it =>
        (it.sprite, it.color, it.size) = (Shadow.Template.sprite, Shadow.Template.color.WithAlpha(0.6f), Vector2.One));
}
