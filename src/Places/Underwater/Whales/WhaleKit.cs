/*
 * Builds both whales, the confetti and the two grids of water, and wires them into a
 * LostBabyWhaleMission. AddWhale gives a figure the flying settings, anchors and room that the
 * mission relies on, and AddGrid lays out the cells where a whale may appear. The three validators
 * narrow these cells down, CellIsWithinReach by the hero's present place.
 */
using Bravonauts.Behaviours;

namespace Bravonauts.Places.Underwater;

/// <summary>A baby whale, its mother, and the water in which they may appear.</summary>
internal static class WhaleKit
{
    private const float BabysDepth = 0.9f;
    private const float MothersDepth = 2.3f;

    /// <summary>
    /// One object for both whales: a change made to it at run time reaches mother and baby alike.
    /// </summary>
    private static readonly FlySettingsSo Gliding = new()
    {
        Name = "Gliding",
        flySettings = new()
        {
            moveSpeed = 0.3f,
            moveSmoothing = 0.7f,
            turnSmoothing = 0.7f,
            movementLerpMode = MoveMode.Lerp,
            rotationOffset = Vector3.Zero,
            leanAmount = 1,
            turnThreshold = 0.7f,
            idleRotateBack = 1
        },
    };

    public static LostBabyWhaleMission AddTo(Scene scene, MonoActor hero, Caves caves)
    {
        MonoActor baby = AddWhale(scene, Swimmers.BabyWhale);
        MonoActor mother = AddWhale(scene, Swimmers.MotherWhale);
        SceneEvent together = new() { Name = "The baby whale has its mother back" };
        SeaLook.AddConfetti(scene, together);
        return scene.Create("Lost baby whale").Add<LostBabyWhaleMission>(it =>
        {
            it.hero = hero;
            it.babyWhaleActor = baby;
            it.motherWhaleActor = mother;
            it.confettiSceneEvent = together;
            it.closedCaves = caves;
            it.searchAreaCenterPoint = scene.Point(new Vector3(0, 7, 0));
            it.babyWhaleSpawnGrid = AddGrid(scene, new Vector3(-22, 2, BabysDepth), new Vector3(4, 3, 1));
            it.motherWhaleSpawnGrid = AddGrid(scene, new Vector3(-24, 3, MothersDepth), new Vector3(6, 4, 1));
            it.gridCellValidatorObjects.Add(scene.Carrier<CellIsOffScreenGridValidator>());
            it.gridCellValidatorObjects.Add(scene.Carrier<CellIsWithinReach>(reach => reach.hero = hero));
            // Lies below the mission's Surface of 52, so whales are kept a little under the
            // highest water in which the hero may swim.
            it.gridCellValidatorObjects.Add(scene.Carrier<CellYPosBelowValueGridValidator>(static low => low.yPos = 46));
        });
    }

    private static MonoActor AddWhale(Scene scene, Figure figure)
    {
        // The copy keeps the shared figure in Swimmers free of the added traits.
        MonoActor whale = scene.AddGuest(figure with { Traits = [.. figure.Traits, Traits.Flyer, Traits.Resident] }, 0, MothersDepth);
        whale.Get<FlyComponent>()!.flySettings = Gliding;
        AnchoringComponent anchoring = whale.Get<AnchoringComponent>()!;
        Vector3 middle = new(0, 0.5f * figure.Size, 0);
        // The mission's views follow the whale by this very name, so both must change together.
        anchoring.positions["center"] = new PegProperties { pegTransform = new SceneObject("Center", whale.Transform, middle).Transform };
        Corners.AddTo(anchoring, middle, new Vector3(0.45f, 0.4f, 0.8f) * figure.Size);
        // Small whales still get 2.4: size 2 would give only 2.2, while size 3 gives 3.3.
        whale.SceneObject.Add<TakesRoom>(it => (it.middle, it.radius) = (middle, MathF.Max(2.4f, 1.1f * figure.Size)));
        return whale;
    }

    /// <summary>From the sand to the surface.</summary>
    private static DetectionGrid AddGrid(Scene scene, Vector3 corner, Vector3 cell) => scene.Create("Free water").Add<DetectionGrid>(it =>
    {
        it.gridOrigin = corner;
        it.cellSize = cell;
        // Needs a corner on the negative side: -22 with cells of 4 gives 40, and -24 with cells of
        // 6 gives 42.
        it.gridWidth = -2 * corner.X - cell.X;
        it.gridHeight = 46;
    });
}

/// <summary>Whoever is lost there is soon found.</summary>
internal sealed class CellIsWithinReach : Component, IGridCellValidator
{
    private const float Reach = 12;

    [Required] public MonoActor? hero;

    /// <summary>
    /// Depth is left out, so a cell behind the hero's plane counts as near as one in it.
    /// </summary>
    public bool IsValidBox(Bounds bounds) => Vector2.Distance(bounds.Center.XY(), hero!.Place().XY()) < Reach;
}
