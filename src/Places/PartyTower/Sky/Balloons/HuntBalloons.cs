using Bravonauts.SceneServices;
using Bulka;

namespace Bravonauts.Places.PartyTower;

/// <summary>The balloons of the sky, and the row on the screen that counts them.</summary>
internal static class HuntBalloons
{
    /// <summary>Over a balloon's place, where one sees and catches it.</summary>
    private const float BodyHeight = 1.94f;
    private const float Size = 1.5f;
    private const float IconSize = 96;

    /// <summary>Of the row, in icons: when it is celebrated in the middle of the screen, the balloons are above Hummera and not before her.</summary>
    private const float RoomBelow = 3.2f;

    private static readonly Color[] Colors = [Color.FromHex("FF5A7A"), TowerLook.Lemon, Color.FromHex("4FD1E8"), Color.FromHex("A56BEA")];

    private static readonly Model[] Looks = [.. Colors.Select(BalloonCart.Balloon)];

    /// <summary>An egg with a spark and a knot, to be seen from afar.</summary>
    private static readonly Sprite[] Pictures = [.. Colors.Select(static color => new Sprite(Dots.Picture("Balloon icon", 128, 128, place =>
    {
        Vector2 at = (place * 2 - Vector2.One) * 1.05f;
        float body = new Vector2(at.X / 0.74f, (at.Y - 0.14f) / 0.84f).Length() - 1;
        float knot = MathF.Max(MathF.Abs(at.X) - (-0.72f - at.Y) * 0.9f - 0.04f, MathF.Abs(at.Y + 0.82f) - 0.12f);
        float spark = Math.Clamp(1.4f - Vector2.Distance(at, new Vector2(-0.28f, 0.5f)) * 6, 0, 0.8f);
        Color shade = Color.Lerp(Color.Lerp(color, Color.Black, Math.Clamp(-at.Y * 0.25f, 0, 0.2f)), Color.White, spark);
        return shade.WithAlpha(Math.Clamp(0.5f - MathF.Min(body, knot) * 40, 0, 1));
    })))];

    /// <summary>Only to look at.</summary>
    public static SceneObject MakePlain() => Looks[0].Make(scale: Size);

    /// <summary>To be caught: a template for each colour.</summary>
    /// <param name="flyers">Carries the filter for those who can catch one.</param>
    public static IEnumerable<SceneObject> MakeCatchable(SceneObject flyers, SceneEvent caught) => Looks.Select(look =>
    {
        var balloon = new SceneObject("Sky balloon") { Layer = Layers.IgnoreRays };
        SceneObject view = look.Make(balloon.Transform, new Vector3(0, -BodyHeight * Size, 0), scale: Size);
        view.Add<BasicObjectLocalBobbing>(it => it.bobAmplitude = 0.22f);
        balloon.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new Vector3(1.7f, 2, 3), true));
        MonoActorColliderTrigger trigger = balloon.Add<MonoActorColliderTrigger>(it => (it.layer, it.DoOnEnterSelf) = (1 << Layers.Named("Actors"), true));
        balloon.Add<HummeraBalloonCollectable>(it =>
        {
            (it.filterObject, it.balloonCaughtSceneEvent, it.colliders) = (flyers, caught, [trigger]);
            it.balloonView = [view.Get<MeshRenderer>()!];
            it.confettiPrefab = Particles.Confetti.Get<ParticleSystem>();
        });
        return balloon;
    });

    /// <summary>Shakes the one that is easiest to catch.</summary>
    public static void ShowNearest(MonoActor flyer) => flyer.SceneObject.Scene!.FindAll<HummeraBalloonCollectable>()
        .MinBy(balloon => Vector3.Distance(balloon.Transform.Position, flyer.Transform.Position))?.Transform.Wobble();

    /// <summary>In the upper right corner.</summary>
    public static UICollectionSystemHummeraBalloon AddRow(Scene scene)
    {
        scene.Create("Caught balloons").Add<HummeraBalloonCollectionSystem>();
        Canvas canvas = scene.Create("Balloon row").AddCanvas(8);
        UIRect row = canvas.AddIconRow("Balloons", IconRow.RightCorner, new Vector2(IconSize * 3 + 28, IconSize * RoomBelow), spacing: 8);
        return canvas.SceneObject.Add<UICollectionSystemHummeraBalloon>(it =>
        {
            (it.instantiatingParent, it.ballonSprites) = (row.Transform, [.. Pictures]);
            it.collectableUI = MakeIcon();
        });
    }

    private static UICollectableHummeraBalloon MakeIcon()
    {
        var icon = new SceneObject("Balloon icon") { Layer = Layers.UI };
        Image image = icon.Add<Image>(it => it.takesRays = false);
        image.Box.SizeDelta = new Vector2(IconSize);
        return icon.Add<UICollectableHummeraBalloon>(it => it.image = image);
    }
}
