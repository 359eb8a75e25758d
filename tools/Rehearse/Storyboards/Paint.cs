using System.Numerics;
using Bravonauts.Content.Sets;

namespace Rehearsals;

/// <summary>How something is painted: its colour and its picture, whatever draws it.</summary>
internal sealed class Paint(SceneObject thing)
{
    private static readonly ShaderProperty MainColor = new("_Color");

    private readonly Renderer? renderer = thing.Get<Renderer>();
    private readonly Graphic? graphic = thing.Get<Graphic>();
    private readonly Light? sun = thing.Get<Light>();
    private readonly Lamp? lamp = thing.Get<Lamp>();

    /// <summary>From black to white, or beyond for a light.</summary>
    public Vector3 Color => Own + (sun == null ? default : Seen(sun.color) * sun.intensity) + (lamp == null ? default : Seen(lamp.color) * lamp.intensity);

    /// <summary>What its form, picture and surface are called; nothing for what has none.</summary>
    public (string? Form, string? Surface) Picture => renderer switch
    {
        MeshRenderer solid => (solid.mesh?.Name, solid.SharedMaterial?.Name),
        SpriteRenderer sprite => (sprite.sprite?.Texture.Name, null),
        _ => ((graphic as Image)?.ShownSprite?.Texture.Name, null),
    };

    private Vector3 Own => renderer switch
    {
        null => graphic == null ? default : Seen(graphic.color),
        SpriteRenderer sprite => Seen(sprite.color),
        Halo halo => Seen(halo.color),
        _ when renderer.Overrides.TryGetVector(MainColor, out Vector4 own) => Seen(own),
        _ => Seen(renderer.SharedMaterial?.Color ?? Engine.Color.White),
    };

    /// <summary>The mean of all its grains.</summary>
    public static Vector3 Of(ParticleSystem effect)
    {
        Vector3 sum = default;
        foreach (ref readonly Particle particle in effect.Particles)
        {
            sum += Seen(particle.Color);
        }

        return sum / Math.Max(1, effect.Count);
    }

    /// <summary>What is clear shows less of its colour.</summary>
    private static Vector3 Seen(Color color) => new Vector3(color.R, color.G, color.B) * color.A;
}
