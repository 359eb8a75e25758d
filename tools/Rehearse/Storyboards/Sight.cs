using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Content.Kits;

namespace Rehearsals;

/// <summary>What a storyboard knows of one thing: whether it is seen, and how far it has moved, grown and changed its colour.</summary>
/// <param name="isNew">It wasn't there when the story began.</param>
internal sealed class Sight(SceneObject thing, Sight? holder, string name, Camera? eye, bool isNew)
{
    private readonly StoryMotion motion = new(thing.Transform);
    private readonly float size = SizeOf(thing);
    private readonly Graphic? graphic = thing.Get<Graphic>();
    private readonly Paint paint = new(thing);
    private readonly Overlap? overlap = thing.Get<Renderer>() is { } shown ? new Overlap(shown, eye, isNew) : null;
    private readonly Renderer? limb = IsSpareLimb(thing) ? thing.Get<Renderer>() : null;
    private readonly Transform? body = thing.Get<SoftBody>()?.body;

    private StoryNote? firstComing;
    private StoryNote? coming;
    private float cameAt;
    private Vector3? color;
    private float? firstNumber;
    private float? number;
    private (string?, string?)? picture;
    private Vector3 farthestColor;
    private float? growth;
    private int mostParticles;
    private float reach;
    private float tallest = 1;
    private float flattest = 1;

    public Sight? Holder => holder;

    public string Name => name;

    public Renderer? Renderer { get; } = thing.Get<Renderer>();

    /// <summary>None for whatever isn't a face.</summary>
    public Countenance? Face { get; } = Countenance.Of(thing);

    public bool HasPicture => Renderer != null || graphic != null;

    public bool IsSeen { get; private set; }

    /// <summary>It was not there at the last look, and the notes tell that it, or what holds it, has come.</summary>
    public bool HasComeNow { get; set; }

    public bool HasTold { get; set; }

    public int LastLook { get; set; }

    public bool CanMove { get; init; }

    /// <summary>Whether there is anything to be seen of it.</summary>
    public bool Shows => (graphic is { Enabled: true } && paint.Strength > 0)
        || (Renderer is { Enabled: true } && Renderer is not (ParticleSystem { Count: 0 } or WaterSource { ActiveParticleCount: 0 }));

    private (string Name, float Value)[] Colors => [("red", farthestColor.X), ("green", farthestColor.Y), ("blue", farthestColor.Z)];

    /// <summary>In per cent. Nothing for what is stiff, or was left in peace.</summary>
    private (string Name, float Value)[] Squash =>
        tallest == 1 && flattest == 1 ? [] : [("tall", 100 * (tallest - 1)), ("flat", 100 * (1 - flattest))];

    /// <summary>An arm that is only there while somebody stretches it.</summary>
    public static bool IsSpareLimb(SceneObject thing) => thing.Get<SkinnedMeshRenderer>() is { Enabled: false };

    /// <param name="notes">None if its coming belongs to that of something else.</param>
    public void Come(float second, StoryNotes? notes)
    {
        IsSeen = true;
        cameAt = second;
        if (notes != null)
        {
            coming = notes.Note($"{name} comes", second, thing.Transform.Position);
            firstComing ??= coming;
        }
    }

    public void Go(float second)
    {
        IsSeen = false;
        coming?.TellEnd(second - cameAt);
        coming = null;
    }

    public void Follow(float second, StoryNotes notes)
    {
        motion.Look(second);

        // What comes may grow out of nothing.
        float grown = isNew || size == 0 ? SizeOf(thing) : SizeOf(thing) / size;
        growth = growth is { } most && (isNew ? grown < most : MathF.Abs(grown - 1) < MathF.Abs(most - 1)) ? most : grown;
        if (body != null)
        {
            tallest = MathF.Max(tallest, body.LocalScale.Y);
            flattest = MathF.Min(flattest, body.LocalScale.Y);
        }

        if (limb is { Enabled: true })
        {
            reach = MathF.Max(reach, limb.Bounds.Size.Length());
        }

        overlap?.Look();
        LookClosely(second, notes);
    }

    public void Tell(float second, StoryNotes notes)
    {
        if (IsSeen)
        {
            coming?.TellStay(second - cameAt);
        }

        (string Name, float Value)[] traits =
        [
            .. motion.Tell(second), ("size", growth ?? 1),
            ("above", overlap?.Above ?? 0), ("covered", overlap?.Covered ?? 0),
            .. mostParticles > 0 ? [] : Colors, .. Squash, ("number", number ?? 0), ("reach", reach),
        ];
        if (mostParticles > 0)
        {
            firstComing?.Tell("count", mostParticles);
            Array.ForEach(Colors, color => firstComing?.Tell(color.Name, color.Value));
        }

        if (isNew && firstComing != null)
        {
            Array.ForEach(traits, trait => firstComing.Tell(trait.Name, trait.Value));
        }
        else if (Array.Exists(traits, static trait => !StoryTrait.IsUsual(trait.Name, trait.Value)))
        {
            notes.Note($"{name} moves", traits);
        }
    }

    /// <summary>Of a camera, how much it sees.</summary>
    private static float SizeOf(SceneObject thing) => thing.Get<Camera>()?.fieldOfView ?? thing.Transform.LocalScale.Y;

    private void LookClosely(float second, StoryNotes notes)
    {
        if (Renderer is ParticleSystem effect)
        {
            if (effect.Count > mostParticles)
            {
                (mostParticles, farthestColor) = (effect.Count, Paint.Of(effect) - Vector3.One);
            }

            return;
        }

        Vector3 shade = paint.Color;
        color ??= shade;
        farthestColor = (shade - color.Value).LengthSquared() > farthestColor.LengthSquared() ? shade - color.Value : farthestColor;
        float count = paint.Number;
        float first = firstNumber ??= isNew ? 0 : count;
        number = MathF.Abs(count - first) > MathF.Abs((number ?? first) - first) ? count : number;
        (string? Form, string? Surface) seen = paint.Picture;
        picture ??= seen;
        if (seen != picture)
        {
            picture = seen;
            notes.Note($"{name} becomes {StoryEye.NameOf($"{seen.Form} {seen.Surface}")}", (StoryTrait.Second, second));
        }
    }
}
