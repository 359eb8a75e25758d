/*
 * Prepares the opening of the balance game and hands it to a ThuddBalanceIntroActivity: two rows
 * of lamps, two spotlights, a dark overlay and the camera's way. Lamps and beams are made unlit
 * here. The scene must already hold its "Sun", whose light is looked up while the intro is being
 * built.
 */
namespace Bravonauts.Places.ValorixAcademy;

/// <summary>Lamps go on along the wall, from both sides.</summary>
internal static class BalanceIntro
{
    private const int LampsInARow = 7;

    /// <summary>
    /// Fades from the middle: half way out a quarter is left. Without the Max, the square would
    /// make the corners bright again.
    /// </summary>
    private static readonly Sprite Shine = new(Dots.Stencil("Wall lamp", 64, static place => MathF.Pow(MathF.Max(0, 1 - place.Length()), 2)));

    private static readonly Model Bulb = new("Bulb", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Finish = Finish.Glowing;
        make.Ball(0.13f, default, Calm.LampLight);
    });

    public static void AddTo(Scene scene, ThuddBalancesActivity game, Transform follow, Transform from, Transform to) =>
        scene.Create("Intro").Add<ThuddBalanceIntroActivity>(intro =>
    {
        intro.cameraTarget = follow;
        intro.initialCameraPosition = from;
        intro.finalCameraPosition = to;
        intro.cameraPanDuration = 1.6f;
        (intro.mainActivity, intro.mainActor) = (game, game.mainActor);
        intro.lightGroups = [AddLamps(scene, 5.2f), AddLamps(scene, 6.6f)];
        intro.spotlights = [AddSpot(scene, -2.6f, 12), AddSpot(scene, 2.6f, -12)];
        intro.directionalLight = scene.Find("Sun")!.Get<Light>();
        intro.blackOverlay = scene.AddDarkness(AcademyRooms.Darkness.WithAlpha(0.6f));
    });

    private static Transform AddLamps(Scene scene, float height)
    {
        Transform row = scene.Create("Lamps").Transform;
        row.Position = new Vector3(0, height, AcademyRooms.Depth - 0.2f);
        for (int i = 0; i < LampsInARow; i++)
        {
            // Centres the row: seven lamps run from -6.3 to 6.3 in steps of 2.1, with the fourth
            // at 0.
            SceneObject lamp = Bulb.Make(row, new Vector3((i - (LampsInARow - 1) / 2f) * 2.1f, 0, 0));
            lamp.SetActive(false);
        }

        return row;
    }

    /// <summary>A beam from above, onto Thudd.</summary>
    private static SpriteRenderer AddSpot(Scene scene, float x, float tilt)
    {
        SceneObject spot = scene.Create("Spotlight");
        spot.Transform.SetPositionAndRotation(new Vector3(x, 4.4f, ThuddBalancesActivity.TargetDepth + 2), Rotations.FromEuler(0, 0, tilt));
        // Starts with no opacity, so the beam is there but can't be seen until its colour is
        // changed.
        return spot.Add<SpriteRenderer>(it => (it.sprite, it.size, it.color) = (Shine, new Vector2(3.4f, 11), Calm.LampLight.WithAlpha(0)));
    }
}
