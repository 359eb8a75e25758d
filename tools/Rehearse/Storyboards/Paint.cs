using System.Numerics;
using Bravonauts.Content.Sets;

namespace Rehearsals;

/// <summary>How something is painted: its colour and its picture, whatever draws it.</summary>
internal sealed class Paint(SceneObject thing)
{
    private static readonly ShaderProperty MainColor = new("_Color");

    private const int MostLetters = 30;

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
        _ when Text is { } text => (WordsOf(text), null),
        _ => ((graphic as Image)?.ShownSprite?.Texture.Name, null),
    };

    /// <summary>What a counter shows; 0 for what has no number.</summary>
    public float Number => Text is { } text ? NumberIn(text) : 0;

    /// <summary>How much is to be seen of something on a canvas, with all groups that it belongs to: 0 if it is clear.</summary>
    public float Strength
    {
        get
        {
            float strength = graphic?.color.A ?? 1;
            for (Transform? at = thing.Transform; at != null; at = at.Parent)
            {
                if (at.SceneObject.Get<CanvasGroup>() is { Enabled: true } group)
                {
                    strength *= group.alpha;
                    if (group.ignoresParents)
                    {
                        break;
                    }
                }
            }

            return strength;
        }
    }

    private string? Text => (graphic as Label)?.text ?? (renderer as SceneLabel)?.text;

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

    /// <summary>The first one.</summary>
    private static float NumberIn(string text)
    {
        float number = 0;
        foreach (char digit in text.SkipWhile(static sign => !char.IsDigit(sign)).TakeWhile(char.IsDigit))
        {
            number = number * 10 + (digit - '0');
        }

        return number;
    }

    /// <summary>Its beginning, without numbers: they count what chance decides.</summary>
    private static string WordsOf(string text)
    {
        string words = new([.. text.Where(static sign => !char.IsDigit(sign)).Select(static sign => char.IsLetter(sign) ? sign : ' ')]);
        return words.Length > MostLetters ? words[..MostLetters] : words;
    }

    /// <summary>What is clear shows less of its colour.</summary>
    private static Vector3 Seen(Color color) => new Vector3(color.R, color.G, color.B) * color.A;
}
