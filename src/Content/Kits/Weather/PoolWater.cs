/*
 * Builds a block of water from a front sheet that makes the waves, a surface that is handed this
 * same water along with the depth, and a touch box before both. AddTo ties them together in a
 * WaterPlay, which sits on the pool itself. It is returned so that the caller can go on filling
 * it, as SplashPool does with its seats.
 */
using System.Numerics;
using Bravonauts.Content.Effects;
using Bravonauts.Handling;
using Bravonauts.Weather;

namespace Bravonauts.Content.Kits;

/// <summary>A block of water that one sees from the front, with waves that fingers make.</summary>
public static class PoolWater
{
    /// <param name="size">It stands on the pool's ground.</param>
    /// <param name="murk">How much it hides, from 0 to 1.</param>
    public static WaterPlay AddTo(SceneObject pool, Vector3 size, float murk = 0.42f)
    {
        // The origin lies at the water line of the near side, which is the one towards negative z.
        // The surface hangs on this object, so it starts there too.
        SceneObject front = new("Water", pool.Transform, new Vector3(0, size.Y, -size.Z / 2));
        front.Add<MeshRenderer>(it => it.castsShadow = false);
        ProceduralWater water = front.Add<ProceduralWater>(it =>
        {
            it.waterSize = new Vector2(size.X, size.Y - 0.1f);
            it.extraEdge = 0;
            it.endsRiseToo = true;
            it.widthSegSpacing = 0.13f;
            it.waterEdgeHeight = 0.06f;
            (it.idleWaveHeight, it.idleWaveLength, it.waveSpeed) = (0.09f, 0.91f, 0.6f);
            it.waterStiffness = 0.6f;
            it.damping = 0.06f;
            it.spread = 0.12f;
            it.splashMultiplier = 0.28f;
            it.waterEdgeMaterial = new Material("Water", Shaders.UnlitTransparent) { Color = Color.FromHex("2FA8F0").WithAlpha(murk) };
        });
        SceneObject top = new("Surface", front.Transform);
        top.Add<MeshRenderer>(it =>
            (it.castsShadow, it.SharedMaterial) =
                (false, new Material("Surface", Shaders.UnlitTransparent) { Color = Color.FromHex("D8F5FF").WithAlpha(0.7f) }));
        top.Add<WaterTop>(it => (it.water, it.depth) = (water, size.Z));
        // Stands 0.4 before the water's face. At a depth of 1.7 that is z = -1.25, clear of the
        // splash pool's base, which ends at -1.1.
        SceneObject touch = new("Water to touch", pool.Transform, new Vector3(0, size.Y / 2, -size.Z / 2 - 0.4f));
        touch.AddTouchBox(default, new Vector3(size.X, size.Y, 0.1f));
        return pool.Add<WaterPlay>(it => (it.water, it.touch, it.splash) = (water, touch, Particles.Splash));
    }
}
