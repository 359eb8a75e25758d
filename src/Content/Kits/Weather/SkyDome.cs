using System.Numerics;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Sets;
using Bravonauts.SceneServices;
using Bravonauts.TimeOfDay;

namespace Bravonauts.Content.Kits;

/// <summary>
/// A sky that goes along with the camera, with a sun that answers a touch, a moon and stars. A <see cref="SceneLightingController"/> lets them
/// come and go with the time of day.
/// </summary>
public sealed record SkyDome(float Depth, Model Sun, Vector3 SunAt, Vector3 MoonAt, StarField Stars)
{
    private const float Width = 320;

    public float Height { get; init; } = 96;

    /// <summary>Above the camera.</summary>
    public float Middle { get; init; }

    /// <param name="eye">What the camera hangs on.</param>
    /// <param name="author">Says what it looks like at which time of day.</param>
    public SceneLightingController AddTo(Scene scene, Transform eye, Action<SceneLightingController> author)
    {
        SceneObject dome = scene.Create("Sky dome", new Vector3(0, 0, Depth));
        dome.Add<FixPositionToTarget>(it => (it.target, it.lockX, it.lockY) = (eye, true, true));
        MeshRenderer surface = dome.Add<MeshRenderer>(it =>
        {
            it.mesh = Shapes.Sheet(at => new Vector3((at.X - 0.5f) * Width, (at.Y - 0.5f) * Height + Middle, 0), 1, 1, 0);
            (it.SharedMaterial, it.castsShadow) = (new Material("Sky", Shaders.Sky), false);
        });
        SceneObject sun = Sun.Make(dome.Transform, SunAt);
        sun.AnswerTouch("sfx_Zbv_sun", swing: 25);
        SceneObject moon = Skies.Moon.Make(dome.Transform, MoonAt, scale: 3);
        List<SpriteRenderer> stars = [.. Stars.AddTo(dome)];
        return dome.Add<SceneLightingController>(it =>
        {
            (it.skybox, it.sun, it.moon, it.stars) = (surface, sun, moon, stars);
            author(it);
        });
    }
}

/// <summary>Stars between two corners of the sky, unseen at first.</summary>
public sealed record StarField(int Count, int Seed, Vector2 From, Vector2 To)
{
    internal IEnumerable<SpriteRenderer> AddTo(SceneObject dome)
    {
        var dice = new RandomSource(Seed);
        var picture = new Sprite(EffectPictures.Twinkle.MainTexture!, pixelsPerUnit: 64);
        for (int i = 0; i < Count; i++)
        {
            var star = new SceneObject("Star", dome.Transform, new Vector3(dice.Range(From.X, To.X), dice.Range(From.Y, To.Y), -2));
            float size = dice.Range(0.5f, 1.3f);
            yield return star.Add<SpriteRenderer>(it => (it.sprite, it.size, it.color) = (picture, new Vector2(size), Color.White.WithAlpha(0)));
        }
    }
}
