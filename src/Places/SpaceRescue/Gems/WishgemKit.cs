/*
 * Builds wish gems in code, either to be grabbed or only to be looked at. Both ways put the same
 * three-part stone on a scene object and hand it to Dress, which hangs lights on it, finds the
 * parts again by name and adds the Wishgem component that tints and animates them. Dress measures
 * from the stone, so the stone has to be there first. A gem comes out white and stays so until
 * SetColorCombo is called on it.
 */
using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>What a wish gem looks like: a cut stone with a half of each colour in a milky shell, and light behind it.</summary>
internal static class WishgemKit
{
    /// <summary>
    /// These names serve both to make the parts and to find them again in Dress, so the two uses
    /// have to agree.
    /// </summary>
    private const string One = "Color 1";
    private const string Other = "Color 2";
    private const string Shell = "Shell";

    /// <summary>White, to be painted.</summary>
    private static readonly Model Stone = new("Wish gem", make =>
    {
        (make.IsOffGround, make.CastsShadow) = (true, false);
        make.Part(One, new Vector3(0, 0.5f, 0),
            static top => top.Turned([new(0.46f, 0), new(0.3f, 0.26f), new(0, 0.3f)], default, Color.White, round: 0.03f, sides: 6));
        make.Part(Other, new Vector3(0, 0.5f, 0),
            static bottom => bottom.Turned([new(0, -0.5f), new(0.46f, 0)], default, Color.White, round: 0.03f, sides: 6));
        // The shell's outline keeps 0.08 outside the stone at its widest ring and both tips: 0.54
        // against 0.46, -0.58 against -0.5, 0.38 against 0.3.
        make.Part(Shell, new Vector3(0, 0.5f, 0), static shell =>
        {
            shell.Finish = Finish.Glass;
            shell.Turned([new(0, -0.58f), new(0.54f, 0), new(0.36f, 0.33f), new(0, 0.38f)], default, Color.White, round: 0.05f, sides: 6);
        });
    });

    /// <summary>To be taken and carried. Tell it who listens.</summary>
    public static Wishgem Make()
    {
        SceneObject made = SpaceFigures.MakeThing(Stone);
        made.Get<BoxCollider>()!.Size = new Vector3(1.1f, 1.2f, 0.9f);
        made.Get<BoxCollider>()!.Center = new Vector3(0, 0.5f, 0);
        Wishgem gem = Dress(made);
        // A shown gem keeps null here, so its LiesFree is false.
        gem.connectivityAgent = made.Get<DragAndConnectAgent>();
        return gem;
    }

    /// <summary>Only to look at.</summary>
    public static Wishgem MakeShown()
    {
        var made = new SceneObject("Wish gem");
        // Lowers the stone by the 0.5 its parts are raised, which puts the gem's middle on the
        // object's own origin.
        Stone.Make(made.Transform, new Vector3(0, -0.5f, 0));
        return Dress(made);
    }

    /// <summary>Above a hand.</summary>
    public static Wishgem AddShown(Transform hand)
    {
        Wishgem gem = MakeShown();
        gem.Transform.SetParent(hand, keepWorldPose: false);
        (gem.Transform.LocalPosition, gem.Transform.LocalScale) = (new Vector3(0, -0.42f, 0.04f), new Vector3(0.8f));
        return gem;
    }

    private static Wishgem Dress(SceneObject made)
    {
        // A difference of world positions is used as a local offset below. That holds only while
        // the object is neither turned nor scaled, so scaling as in AddShown has to come after.
        Vector3 middle = made.Find(Shell)!.Transform.Position - made.Transform.Position;
        Transform back = AddPicture(made, "Back light", EffectPictures.Glow, middle + new Vector3(0, 0, 0.7f), 3.4f,
            Color.FromHex("FFF4C8").WithAlpha(0.85f)).Transform;
        List<Transform> glows = [];
        foreach ((float x, float y) in (ReadOnlySpan<(float, float)>)[(-0.5f, 0.36f), (0.52f, 0.1f), (-0.34f, -0.4f), (0.3f, 0.5f)])
        {
            glows.Add(AddPicture(made, "Twinkle", EffectPictures.Twinkle, middle + new Vector3(x, y, -0.45f), 0.3f, Color.White).Transform);
        }

        // Wishgem tilts them by their place in this list: the first by -30 degrees, the second by
        // 30, on top of the angle of view.
        Transform[] shines = [AddShine(made, middle + new Vector3(-0.16f, 0.1f, -0.5f)), AddShine(made, middle + new Vector3(0.14f, -0.08f, -0.5f))];
        return made.Add<Wishgem>(gem =>
        {
            gem.angleChangeTransforms = [.. shines];
            gem.color1Renders = [made.Find(One)!.Get<MeshRenderer>()!];
            gem.color2Renders = [made.Find(Other)!.Get<MeshRenderer>()!];
            (gem.brickSurfaceRenderer, gem.backLightTransform, gem.glowAnimTransforms) = (made.Find(Shell)!.Get<MeshRenderer>(), back, glows);
        });
    }

    /// <summary>A streak of light that tilts as one looks at the gem from another side.</summary>
    private static Transform AddShine(SceneObject made, Vector3 at)
    {
        // FacesCamera sits on the outer object because Wishgem overwrites the local angles of the
        // inner one every frame.
        var front = new SceneObject("Front", made.Transform, at);
        front.Add<FacesCamera>();
        var shine = new SceneObject("Shine", front.Transform);
        shine.Add<SpriteRenderer>(static it =>
            (it.sprite, it.size, it.color) =
                (new Sprite(EffectPictures.Leaf.MainTexture!), new Vector2(0.16f, 0.62f), Color.White.WithAlpha(0.5f)));
        return shine.Transform;
    }

    private static SceneObject AddPicture(SceneObject made, string name, Material picture, Vector3 at, float size, Color color)
    {
        var shine = new SceneObject(name, made.Transform, at);
        shine.Add<SpriteRenderer>(it => (it.sprite, it.size, it.color) = (new Sprite(picture.MainTexture!), new Vector2(size), color));
        shine.Add<FacesCamera>();
        return shine;
    }
}
