using System.Numerics;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Kits;

/// <summary>A ball of light with a tail, as blasters shoot it.</summary>
public static class LightBlast
{
    /// <param name="size">Of its white middle, from there to its edge. What glows around it is half as large again.</param>
    public static Model Ball(float size, Color color) => new("Ball of light", make =>
    {
        (make.IsOffGround, make.CastsShadow, make.Finish) = (true, false, Finish.Glowing);
        make.Ball(size, default, Color.White);
        make.Ball(new Vector3(size * 1.5f, size * 1.5f, 0.06f), default, color);
    });

    public static TrailRenderer AddTail(SceneObject blast, Color color) => blast.Add<TrailRenderer>(it =>
    {
        it.SharedMaterial = EffectPictures.Beam;
        it.addsLight = true;
        it.lifetime = 0.25f;
        it.startWidth = 0.32f;
        it.endWidth = 0.02f;
        it.startColor = color;
        it.endColor = Color.White.WithAlpha(0);
    });
}
