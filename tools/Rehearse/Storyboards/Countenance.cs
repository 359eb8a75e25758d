/*
 * Turns a face's shader overrides into story notes: the texture offset picks the expression, and a
 * picture other than the material's own counts as shut eyes. Each Look checks the eyes first, then
 * the expression. The note of an expression stays open in a field until the offset changes, and
 * only then gets its length.
 */
using System.Numerics;
using Bravonauts.Content.Figures.Faces;

namespace Rehearsals;

/// <summary>Notes what face somebody makes, how long, and whether it blinks.</summary>
internal sealed class Countenance(Renderer face, string name)
{
    /// <summary>Seconds in which everybody has blinked.</summary>
    private const float LongestStare = 15;

    /// <summary>Longer than a blink.</summary>
    private const float LeastSleep = 0.35f;

    private static readonly ShaderProperty Offset = new("_Offset");
    private static readonly ShaderProperty Picture = new("_MainTex");

    private static readonly Dictionary<Vector2, string> Names =
        Expressions.All.ToDictionary(static one => one.OffsetLocation, static one => one.Name.Split('_')[0]);

    private readonly Animator? body = face.GetInParents<Animator>();

    private Vector2 shown;
    private StoryNote? note;
    private float since;
    private float? sawEyes;
    private float? areShutSince;

    /// <summary>None for whatever has no face. A crowd has one for all.</summary>
    public static Countenance? Of(SceneObject thing) =>
        thing.Get<Renderer>() is { } look && look.SharedMaterials.Any(static skin => skin?.Name.Contains(" face", StringComparison.Ordinal) == true)
            ? new Countenance(look, StoryEye.NameOf(StoryEye.OwnerOf(thing).Name)) : null;

    public void Look(float second, StoryNotes notes)
    {
        LookAtEyes(second, notes);
        Vector4 offset = face.Overrides.GetVector(Offset);
        Vector2 now = new(offset.X, offset.Y);

        // Whoever speaks has only opened the mouth.
        if (offset.W != 0 || now == shown)
        {
            return;
        }

        // Must come before since is overwritten, as the old expression's length is measured from
        // it.
        note?.TellEnd(second - since);
        (shown, since) = (now, second);
        string? mood = Names.GetValueOrDefault(shown);
        // An expression passed over while the body is listless isn't noted later either, as shown
        // already holds its offset.
        bool isTold = mood is not (null or nameof(Expressions.Neutral)) && (body == null || !StoryEye.IsListless(body.CurrentState(0).Name));
        note = isTold ? notes.Note($"{name} looks {mood}", (StoryTrait.Second, second)) : null;
    }

    private void LookAtEyes(float second, StoryNotes notes)
    {
        sawEyes ??= second;
        if (face.Overrides.GetTexture(Picture) is { } picture && picture != face.SharedMaterial?.MainTexture)
        {
            areShutSince ??= second;
            return;
        }

        // Told only when the eyes open again: shut from 3 to 3.5 gives a note at 3 that lasts 0.5,
        // while 0.2 is just a blink.
        if (areShutSince is { } shut && second - shut > LeastSleep)
        {
            notes.Note($"{name} shuts the eyes", (StoryTrait.Second, shut)).TellEnd(second - shut);
        }

        sawEyes = areShutSince != null ? second : sawEyes;
        areShutSince = null;
        if (second - sawEyes > LongestStare)
        {
            notes.Note($"{name} stares");
            // No second minus infinity exceeds the limit, so a stare is noted once, until eyes
            // that shut and open again set a new start.
            sawEyes = float.PositiveInfinity;
        }
    }
}
