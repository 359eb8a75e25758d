using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Modelling;
using Bravonauts.SceneServices;
using Bravonauts.Weather;

namespace Bravonauts.Content.Kits;

/// <summary>What people leave behind in snow and dust.</summary>
public static class Footprints
{
    /// <summary>A left and a right one, along the way.</summary>
    private static readonly Material Prints = new("Footprints", Shaders.Sprite)
    {
        MainTexture = Dots.Picture("Footprints", 64, 64,
            static place => Color.White.WithAlpha(4 * (1 - MathF.Min(FromFoot(place, 0.27f, 0.27f), FromFoot(place, 0.77f, 0.73f)))),
            repeats: true),
    };

    /// <summary>Everybody who walks there leaves some, the child's hero for longer.</summary>
    /// <param name="except">Who has one of these is carried by something, or by nothing.</param>
    public static void AddTo(Scene scene, Color color, params List<Trait> except) => scene.Create("Footprints").Add<FootstepController>(it =>
    {
        it.footprintTrail = Make(color, seconds: 5);
        it.actorSourceObject = scene.Carrier<TraitBasedActorSource>(who =>
            (who.mustHaveTraits, who.cantHaveTraits) = ([Traits.Humanoid], [Traits.Dragged, Traits.InAir, Traits.Sitting, .. except]));
    });

    /// <summary>The trail that one pair of feet draws.</summary>
    public static TrailRenderer Make(Color color, float seconds)
    {
        var prints = new SceneObject("Footprints");
        prints.Add<FootstepTrail>();
        return prints.Add<TrailRenderer>(it =>
        {
            (it.SharedMaterial, it.liesFlat, it.textureRepeatsPerUnit) = (Prints, true, 1.7f);
            (it.lifetime, it.startWidth, it.endWidth) = (seconds, 0.5f, 0.5f);
            (it.startColor, it.endColor) = (color.WithAlpha(0.8f), color.WithAlpha(0));
        });
    }

    /// <summary>1 at the edge of the print.</summary>
    private static float FromFoot(Vector2 place, float along, float aside) =>
        ((place - new Vector2(along, aside)) / new Vector2(0.21f, 0.2f)).Length();
}
