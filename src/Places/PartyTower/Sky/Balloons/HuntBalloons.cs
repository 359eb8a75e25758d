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

    private static readonly Color[] Colors = [Color.FromHex("FF5A7A"), TowerLook.Lemon, Color.FromHex("4FD1E8"), Color.FromHex("FF9A4D")];

    private static readonly Model[] Looks = [.. Colors.Select(BalloonCart.Balloon)];

    private static readonly Vector3 Light = Vector3.Normalize(new Vector3(-0.5f, 0.65f, 0.7f));

    private static readonly Sprite[] Pictures =
        [.. Colors.Select(static color => new Sprite(Dots.Picture("Balloon icon", 192, 192, place => Paint(place, color))))];

    /// <summary>Each balloon of the row lies on one: before the evening sky a pale balloon alone can't be made out.</summary>
    private static readonly Sprite Place = new(Dots.Picture("Place of a balloon", 96, 96, static place =>
        Bright.Cream.WithAlpha(Math.Clamp((0.97f - (place * 2 - Vector2.One).Length()) * 40, 0, 1))));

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
        MonoActorColliderTrigger trigger =
            balloon.Add<MonoActorColliderTrigger>(it => (it.layer, it.DoOnEnterSelf) = (1 << Layers.Named("Actors"), true));
        balloon.Add<HummeraBalloonCollectable>(it =>
        {
            (it.filterObject, it.balloonCaughtSceneEvent, it.colliders) = (flyers, caught, [trigger]);
            it.balloonView = [view.Get<MeshRenderer>()!];
            it.confettiPrefab = Particles.Confetti.Get<ParticleSystem>();
        });
        return balloon;
    });

    /// <summary>In the upper right corner.</summary>
    public static UICollectionSystemHummeraBalloon AddRow(Scene scene)
    {
        scene.Create("Caught balloons").Add<HummeraBalloonCollectionSystem>();
        Canvas canvas = scene.Create("Balloon row").AddCanvas(8);
        UIRect row = canvas.AddIconRow("Balloons", IconRow.RightCorner, new Vector2(IconSize * 3 + 28, IconSize * RoomBelow), spacing: 8,
            new Vector2(-18));
        return canvas.SceneObject.Add<UICollectionSystemHummeraBalloon>(it =>
        {
            (it.instantiatingParent, it.ballonSprites) = (row.Transform, [.. Pictures]);
            it.collectableUI = MakeIcon();
        });
    }

    /// <summary>A taut egg with a knot, lit like the balloons in the sky: in the middle of the screen it is larger than they are.</summary>
    private static Color Paint(Vector2 place, Color color)
    {
        Vector2 at = (place * 2 - Vector2.One) * 1.05f;
        var bulge = new Vector2(at.X / 0.74f, (at.Y - 0.14f) / 0.84f);
        float body = bulge.Length() - 1;
        float knot = MathF.Max(MathF.Abs(at.X) - (-0.72f - at.Y) * 0.9f - 0.04f, MathF.Abs(at.Y + 0.82f) - 0.12f);
        var slope = new Vector3(bulge, MathF.Sqrt(MathF.Max(0, 1 - bulge.LengthSquared())));
        float light = Vector3.Dot(slope, Light);

        // Dark where it turns away from the light, with the sky in its lower edge.
        Color shade = Color.Lerp(Color.Lerp(color, TowerLook.Violet, 0.45f), color, Math.Clamp(0.45f + light * 0.8f, 0, 1));
        shade = Color.Lerp(shade, Color.White, 0.35f * MathF.Pow(1 - slope.Z, 3) * MathF.Max(0, -light));
        shade = Color.Lerp(shade, Color.White, 0.22f * MathF.Max(0, light) + 0.75f * Math.Clamp((light - 0.965f) * 60, 0, 1));
        return shade.WithAlpha(Math.Clamp(0.5f - MathF.Min(body, knot) * 60, 0, 1));
    }

    private static UICollectableHummeraBalloon MakeIcon()
    {
        var icon = new SceneObject("Balloon icon") { Layer = Layers.UI };
        Image place = icon.Add<Image>(static it => (it.sprite, it.takesRays) = (Place, false));
        place.Box.SizeDelta = new Vector2(IconSize);
        Image image = place.AddElement<Image>("Balloon", new Vector2(IconSize * 0.82f), author: static it => it.takesRays = false);
        return icon.Add<UICollectableHummeraBalloon>(it => it.image = image);
    }
}
