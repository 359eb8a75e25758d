/*
 * Builds three level templates and hands them back switched off. MakeAll gives Make a name, cat
 * places and a callback that puts ledges and rides into the scene; Make then gathers what the
 * callback added under one level object. It also gives the level its camera bounds, its sounds and
 * a CatRescueSpawnPosManager, which later chooses among the cat places. The levels are built one
 * after the other, since Make tells its own things from earlier ones by comparing the scene's
 * roots.
 */
using Bravonauts.Content;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>
/// The levels, as templates. Each is three pictures wide with a cat in each of them, and has other ways to get about. Cats hang in
/// the air above a ledge or the ground, so that whoever fetches them has somewhere to land.
/// </summary>
internal static class GymLevels
{
    /// <summary>
    /// Half of 56, so a level reaches from x -28 to 28.
    /// </summary>
    private const float Half = GymSet.Width / 2;
    /// <summary>
    /// Tops of the two kinds of ledge. A ride that ends on a ledge takes the same constant as its
    /// height, so the two move together.
    /// </summary>
    private const float Low = 2.9f;
    private const float High = 4.5f;
    private const float CatDepth = -0.8f;

    /// <summary>
    /// Made once and shared by the levels: a change to one of these sounds is heard in all of them.
    /// </summary>
    private static readonly List<SceneObject> Winds = [Loop("Weather", "wind_low_loop", 0.1f), Loop("Weather", "wind_medium_loop", 0.12f)];
    private static readonly List<SceneObject> Hums = [Loop("Rides", "wheel_loop", 0.04f)];

    public static List<SceneObject> MakeAll(Scene scene) =>
    [
        Make(scene, "Pads and blowers",
            cats: [new(-22.6f, 5.3f), new(-20.6f, 4.6f), new(2.4f, 4.8f), new(0.9f, 5.3f), new(21.5f, 4.4f), new(23.4f, 5.3f)], () =>
        {
            GymParts.Ledge(scene, 1.8f, Low, 5, Bright.Tangerine);
            Blower(scene, new Vector3(6, 0, 0.2f), Bright.Tangerine, AcademyRooms.Cream, lean: -14);
            // The far end stands on the ledge of the next line, which reaches from x -26.2 to
            // -19.8. Move one and the other has to follow.
            Teleporters.AddTo(scene, new Vector3(-11.4f, 0, 0.4f), new Vector3(-24.6f, Low, -0.6f), new RideColors(Bright.Tangerine, Bright.Lime));
            GymParts.Ledge(scene, -23, Low, 6.4f, Bright.Tangerine);
            Blower(scene, new Vector3(-17.4f, 0, 0.2f), Bright.Lime, Bright.Tangerine, lean: 14);
            Zipline.AddTo(scene, new Vector3(9, 7.4f, 0.6f), new Vector3(18, 4.4f, 0.6f), new RideColors(Bright.Lime, Bright.Tangerine));
            GymParts.Ledge(scene, 23, Low, 5.4f, Bright.Pink);
        }),
        Make(scene, "Pipes", cats: [new(-21, 5.3f), new(-23, 4.6f), new(1.4f, 5.7f), new(0.6f, 5.9f), new(20.6f, 5.3f), new(22.8f, 4.6f)], () =>
        {
            // The high ledge, as the cats here hang at 5.7 and 5.9, a good metre above its top at
            // 4.5.
            GymParts.Ledge(scene, 1.7f, High, 5, Bright.Tangerine);
            // The last point, x -18.6, lies just within the right end of the ledge below, which is
            // at -18.4.
            Pipe.AddTo(scene, new RideColors(Bright.Tangerine, Bright.Lime), new Vector3(-10.4f, 1.8f, 0.6f), new Vector3(-11.2f, 0.8f, 2),
                new Vector3(-14, 2.6f, 3), new Vector3(-16.4f, 5.2f, 2.2f), new Vector3(-17.6f, 5.6f, 1), new Vector3(-18.6f, 5.9f, 0.2f));
            GymParts.Ledge(scene, -21.4f, Low, 6, Bright.Pink);
            Blower(scene, new Vector3(6.8f, 0, 0.2f), Bright.Pink, AcademyRooms.Cream, lean: -12);
            GymParts.Ledge(scene, 12.4f, Low, 4.2f, Bright.Tangerine);
            // From the top of the ledge at 12.4 down to the ground. No ledge lies under the cats
            // on this side.
            Teleporters.AddTo(scene, new Vector3(12.4f, Low, -0.6f), new Vector3(24.6f, 0, 0.4f), new RideColors(Bright.Pink, Bright.Lime));
            Blower(scene, new Vector3(19.2f, 0, 0.2f), Bright.Lime, Bright.Tangerine, lean: 10);
        }),
        Make(scene, "Wires", cats: [new(-20.8f, 4.4f), new(-23.2f, 5.3f), new(0, 5.7f), new(1.3f, 4.4f), new(21, 5.7f), new(23, 5.7f)], () =>
        {
            Zipline.AddTo(scene, new Vector3(-18.4f, 4.4f, 0.6f), new Vector3(-9.8f, 7.4f, 0.6f), new RideColors(Bright.Pink, Bright.Lime));
            GymParts.Ledge(scene, -23, Low, 5, Bright.Lime);
            Blower(scene, new Vector3(5.4f, 0, 0.2f), Bright.Tangerine, AcademyRooms.Cream, lean: -12);
            GymParts.Ledge(scene, 1.9f, Low, 4.4f, Bright.Tangerine);
            Teleporters.AddTo(scene, new Vector3(9, 0, 0.4f), new Vector3(22.4f, High, -0.6f), new RideColors(Bright.Lime, Bright.Pink));
            GymParts.Ledge(scene, 22, High, 5, Bright.Pink);
            GymParts.Ledge(scene, 15.6f, Low, 3.6f, Bright.Lime);
            Blower(scene, new Vector3(19.2f, 0, 0.2f), Bright.Pink, Bright.Lime, lean: -10);
        }),
    ];

    private static SceneObject Loop(string kit, string clip, float volume)
    {
        var sound = new SceneObject(clip);
        sound.Add<AudioSource>(it =>
        {
            it.clip = GameSounds.ClipOf(kit, clip);
            it.loop = true;
            it.playOnWake = true;
            it.placed = true;
            it.Volume = volume;
        });
        return sound;
    }

    /// <summary>
    /// The extra component sits on the blower's own object, so Make moves it into the level along
    /// with the blower.
    /// </summary>
    private static void Blower(Scene scene, Vector3 place, Color color, Color blades, float lean) =>
        AirBlower.AddTo(scene, place, new RideColors(color, blades), lean).SceneObject.Add<PuffsUpCats>();

    /// <summary>Kits put their things into the scene itself. Here all that is new hangs on the level, which sleeps until its turn.</summary>
    private static SceneObject Make(Scene scene, string name, Vector2[] cats, Action build)
    {
        // Earlier levels are roots as well, and must be known here so that they aren't taken into
        // this one.
        HashSet<Transform> before = [.. scene.Roots];
        build();
        // Taken before the level is created, or the level would be among the new roots and become
        // its own parent.
        List<Transform> parts = [.. scene.Roots];
        SceneObject level = scene.Create(name);
        foreach (Transform part in parts.Where(part => !before.Contains(part)))
        {
            part.SetParent(level.Transform);
        }

        // The camera's corners: x -28 to 28, y 0 to 12.
        level.Add<LevelBoundarySettings>(it =>
            (it.minCameraBoundary, it.maxCameraBoundary) = (Spot(new Vector3(-Half, 0, 0)), Spot(new Vector3(Half, 12, 0))));
        // A fresh list for each level, since the manager shuffles it in place. One depth for all
        // the cats lets it measure the picture at any of them.
        level.Add<CatRescueSpawnPosManager>(it => it.spawnPositions = [.. cats.Select(cat => Spot(new Vector3(cat, CatDepth)))]);
        level.Add<KippoLevelGroupedAudioSourceSpawner>(it =>
            (it.airBlowerPrefabGetter.audioSourcePrefabs, it.teleporterPrefabGetter.audioSourcePrefabs) = (Winds, Hums));
        // Last, when all parts and components are in place.
        level.SetActive(false);
        return level;

        Transform Spot(Vector3 place) => new SceneObject("Spot", level.Transform, place).Transform;
    }
}
