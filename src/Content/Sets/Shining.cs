using System.Numerics;
using Bravonauts.Content.Effects;
using R3;

namespace Bravonauts.Content.Sets;

/// <summary>Lets things light what is around them.</summary>
public static class Shining
{
    /// <summary>Yellower than <see cref="Modelling.Calm.LampLight"/>, the colour of the lamp itself: so the floor looks warm, too.</summary>
    public static readonly Color LampLight = Color.FromHex("FFBC62");

    /// <summary>
    /// Colours people and floor near by, and puts a halo around the place: <c>lamp.Shine(new Vector3(0, 3.2f, 0))</c>.
    /// </summary>
    /// <param name="at">In the thing's own space.</param>
    /// <param name="color">Warm as a street lamp if left out.</param>
    /// <param name="halo">How wide; 0 for none. A lamp that has one already keeps it.</param>
    public static Lamp Shine(this SceneObject thing, Vector3 at, Color? color = null, float reach = 6, float strength = 1, float halo = 2)
    {
        Color shown = color ?? LampLight;
        var bulb = new SceneObject("Light", thing.Transform, at);
        if (halo > 0 && thing.Get<BulbLight>() == null)
        {
            bulb.Add<Halo>(shine => (shine.color, shine.size) = (shown.WithAlpha(0.55f), halo));
        }

        return bulb.Add<Lamp>(lamp => (lamp.color, lamp.reach, lamp.intensity) = (shown, reach, strength));
    }

    /// <summary>
    /// Wide spotlights from behind the child on all the stage, which leave its edges dark. As few as will do, for they light all that is
    /// seen.
    /// </summary>
    public static void AddFrontLights(Scene scene, float width, Color color)
    {
        const float apart = 18;
        int count = Math.Max(1, (int)MathF.Round(width / apart));
        for (int i = 0; i < count; i++)
        {
            float x = ((i + 0.5f) / count - 0.5f) * width;
            SceneObject spot = scene.Create("Front light", new Vector3(x, 13, -14));
            spot.Transform.LookAt(new Vector3(x, 0.6f, 0.8f));
            spot.Add<Lamp>(lamp =>
            {
                lamp.color = color;
                lamp.intensity = 0.62f;
                lamp.reach = 39;
                lamp.angle = 59;
            });
        }
    }

    /// <summary>A spotlight with its beam, from high above to a place on the floor.</summary>
    /// <param name="width">Of the pool of light on the floor.</param>
    /// <returns>Its object; turn it, and beam and pool turn along.</returns>
    public static SceneObject AddSpotlight(this Scene scene, Vector3 from, Vector3 to, Color color, float width = 3, float strength = 1)
    {
        const int bits = 8;
        float length = Vector3.Distance(from, to);
        SceneObject spot = scene.Create("Spotlight");
        spot.Transform.SetPositionAndRotation(from, Rotations.Look(Vector3.Normalize(to - from)));
        spot.Add<Lamp>(lamp =>
        {
            (lamp.color, lamp.intensity, lamp.reach) = (color, strength * 1.4f, length * 1.9f);
            lamp.angle = 2 * MathF.Atan(width * 0.62f / length) * 180 / MathF.PI;
        }).GoOutAtLowQuality();
        spot.Add<LineRenderer>(beam =>
        {
            (beam.SharedMaterial, beam.useWorldSpace, beam.addsLight) = (EffectPictures.Beam, false, true);
            (beam.startWidth, beam.endWidth) = (0.35f, width);
            (beam.startColor, beam.endColor) = (color.WithAlpha(0.3f * strength), color.WithAlpha(0));
            beam.SetPoints([.. Enumerable.Range(0, bits + 1).Select(i => new Vector3(0, 0, length * 0.95f * i / bits))]);
        });
        return spot;
    }

    /// <summary>
    /// A lamp that reaches much of the picture is worked out for each dot of it. Where the processor draws, something else has to do, such
    /// as the beam of a spotlight.
    /// </summary>
    public static void GoOutAtLowQuality(this Lamp lamp)
    {
        // Said before the scene begins: its shaders are made until then.
        lamp.Enabled = lamp.Stage.Get<Quality>().Level > Quality.Low;
        lamp.SceneObject.Add<FollowsQuality>();
    }

    private sealed class FollowsQuality : Component
    {
        protected override void OnStart() =>
            Stage.Get<Quality>().Changed.Subscribe(level => Get<Lamp>()!.Enabled = level > Quality.Low).AddTo(this);
    }
}
