namespace Bravonauts.Places.AtHome;

/// <summary>
/// The garden of the friends' house, from left to right: band room, gateway, tree house, house front.
/// Figures play on the lawn before it, from z −3 to 3. Its objects have no components yet but looks and colliders.
/// </summary>
public sealed class GardenSet
{
    /// <summary>From the left end of the stage to the right.</summary>
    public const float Width = 46;

    private const float FenceLine = 5.4f;

    private GardenSet(Scene scene)
    {
        Lawn = Landscape.Meadow.AddTo(scene, Width, seed: 5);
        BandRoom = HomeBuildings.BandRoom.AddTo(scene, new Vector3(-11.5f, 0, 5.2f));
        Gateway = GardenThings.Gateway.AddTo(scene, new Vector3(-0.6f, 0, FenceLine));
        TreeHouse = GardenThings.TreeHouse.AddTo(scene, new Vector3(5.6f, 0, 4.2f));
        House = HomeBuildings.House.AddTo(scene, new Vector3(12.6f, 0, 5.6f));
        Transform bough = TreeHouse.Find("Swing")!.Transform;
        Swing = Furniture.Swing.Make(bough);
        Hammock = Furniture.Hammock.AddTo(scene, new Vector3(-22.2f, 0, 4.8f), 8);
        PicnicTable = Furniture.PicnicTable.AddTo(scene, new Vector3(-5.5f, 0, 2.3f));
        ToyBox = Furniture.ToyBox.AddTo(scene, new Vector3(8.3f, 0, 2.6f), -10);
        Bench = Furniture.Bench.AddTo(scene, new Vector3(14.7f, 0, 3.1f));
        Chairs =
        [
            Furniture.GardenChair.AddTo(scene, new Vector3(-8.2f, 0, 2.7f), 12),
            Furniture.BlueChair.AddTo(scene, new Vector3(-2, 0, 2.9f), -12),
        ];
        BirdHouse = GardenThings.BirdHouse.AddTo(scene, new Vector3(-4.4f, 0, FenceLine + 0.7f));
        LetterBox = GardenThings.LetterBox.AddTo(scene, new Vector3(4.5f, 0, 4.1f), -15);
        Pond = GardenThings.Pond.AddTo(scene, new Vector3(19.7f, 0, 3));
        Fence = [.. AddFence(scene, -40, -14), .. AddFence(scene, -9, -2.2f), .. AddFence(scene, 1, 9.2f), .. AddFence(scene, 16.2f, 30)];
        FlowerBeds = [.. new[] { -7.6f, -5.4f, -3.2f, 2.4f, 8.2f }.Select(x => Plants.FlowerBed.AddTo(scene, new Vector3(x, 0, FenceLine - 0.55f)))];
        Model[] trees = [.. Content.Sets.Trees.Leafy, .. Content.Sets.Trees.Birches, .. Content.Sets.Trees.Blossoming];
        Model[] bushes = [.. Plants.Bushes, .. Plants.BerryBushes];
        Trees = [.. Rows.Scatter(scene, new Vector2(-26, 8), new Vector2(26, 11.5f), 16, 21, trees),
            .. Rows.Scatter(scene, new Vector2(-37, 8), new Vector2(-27, 11.5f), 4, 24, trees)];
        Bushes = [.. Rows.Scatter(scene, new Vector2(-24, FenceLine + 1.3f), new Vector2(24, FenceLine + 2), 22, 22, bushes),
            .. Rows.Scatter(scene, new Vector2(-34, FenceLine + 1.3f), new Vector2(-25, FenceLine + 2), 5, 25, bushes)];
        Rows.Scatter(scene, new Vector2(-17, 3.4f), new Vector2(17, 4.3f), 26, 23, [.. Plants.Grass, .. Plants.Daisies], IsLawn);
        Rows.Scatter(scene, new Vector2(-19, -4.5f), new Vector2(20, -3.5f), 17, 29,
            [.. Plants.Daisies, .. Plants.Grass], spread: 0.1f, scale: 0.75f);
        AddLawn(scene);
    }

    /// <summary>With the ground on which everybody walks.</summary>
    public SceneObject Lawn { get; }

    /// <summary>Has a part "Door" and the spots "Doorway", "Eaves perch" and "Right eaves perch".</summary>
    public SceneObject BandRoom { get; }

    /// <summary>Has the spot "Perch" on its top.</summary>
    public SceneObject Gateway { get; }

    /// <summary>Has the spots "Swing", "Deck seat 1" and "2", "Bough perch", and "High perch", which no camera sees.</summary>
    public SceneObject TreeHouse { get; }

    /// <summary>Has a part "Door" and the spots "Roof perch" and "Dormer perch".</summary>
    public SceneObject House { get; }

    /// <summary>Hangs from the tree and turns about its own place.</summary>
    public SceneObject Swing { get; }

    public SceneObject Hammock { get; }

    public SceneObject PicnicTable { get; }

    /// <summary>Has a "Lid" and the spot "Inside".</summary>
    public SceneObject ToyBox { get; }

    public SceneObject Bench { get; }

    public IReadOnlyList<SceneObject> Chairs { get; }

    /// <summary>On a post behind the fence.</summary>
    public SceneObject BirdHouse { get; }

    public SceneObject LetterBox { get; }

    public SceneObject Pond { get; }

    /// <summary>Piece by piece from the left.</summary>
    public IReadOnlyList<SceneObject> Fence { get; }

    public IReadOnlyList<SceneObject> FlowerBeds { get; }

    public IReadOnlyList<SceneObject> Bushes { get; }

    /// <summary>Those behind the fence.</summary>
    public IReadOnlyList<SceneObject> Trees { get; }

    public static GardenSet AddTo(Scene scene) => new(scene);

    private static void AddLawn(Scene scene)
    {
        new Model("Mown stripes", make =>
        {
            make.Finish = Finish.Dull;
            make.IsOffGround = true;
            make.CastsShadow = false;
            Color fresh = Color.Lerp(Calm.Lawn, Calm.LightLeaves, 0.55f);
            for (int i = 0; i < 19; i++)
            {
                float left = -43 + i * 4;
                make.Sheet(at => new Vector3(left + at.X * 2, 0.004f, -14 + at.Y * (FenceLine + 14)), 1, 1, fresh);
            }
        }).AddTo(scene, default);
        for (int i = 0; i < 8; i++)
        {
            float bend = MathF.Sin(i * 0.7f) * 0.35f;
            GardenThings.SteppingStone.AddTo(scene, new Vector3(-0.6f + bend, 0, FenceLine + 0.4f - i * 1.05f), i * 40, 1 - i % 3 * 0.08f);
        }
    }

    private static IEnumerable<SceneObject> AddFence(Scene scene, float from, float to) =>
        Rows.Along(scene, new Vector3(from, 0, FenceLine + 0.2f), new Vector3(to, 0, FenceLine + 0.2f), Fences.Length, Fences.Picket);

    /// <summary>Neither before a door nor on the path.</summary>
    private static bool IsLawn(Vector2 place) => place.X is (> -8.8f and < -1.6f) or (> 0.6f and < 4.2f) or (> 7 and < 9) or < -14.2f or > 16.5f;
}
