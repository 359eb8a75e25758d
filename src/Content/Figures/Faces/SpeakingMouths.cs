using System.Numerics;
using Bravonauts.Casting;

namespace Bravonauts.Content.Figures.Faces;

/// <summary>
/// Nobody speaks through a shut mouth: while a voice is heard, its figure shows the open sister of whatever face it makes. Whoever orders
/// faces needn't know of it.
/// </summary>
internal sealed class SpeakingMouths : StageSystem
{
    /// <summary>Stands behind the place in the atlas, so that a face that others order meanwhile is known from ours.</summary>
    private const float OpenedHere = 1;

    /// <summary>What one says with shut lips.</summary>
    private static readonly string[] Hums = ["_hmm", "_yum"];

    private static readonly ShaderProperty Offset = new("_Offset");

    private readonly List<Opened> open = [];

    protected override void OnOpen() => Stage.On(FramePhase.Visibility, Update);

    private void Update()
    {
        SoundSystem sounds = Stage.Get<SoundSystem>();
        SoundChannel voices = sounds.Bus("Voices");

        // Without an enumerator, which would be new in each frame.
        for (int i = 0; i < sounds.Playing.Count; i++)
        {
            PlayingSound sound = sounds.Playing[i];
            bool isSpoken = sound.Position > 0 && !sound.IsLoop && sound.Channel.LeadsTo(voices) && !IsHummed(sound.Clip.Name);
            if (isSpoken && FaceAt(sound.Origin) is { } face)
            {
                Open(face);
            }
        }

        for (int i = open.Count - 1; i >= 0; i--)
        {
            if (open[i].Frame < Stage.Clock.Frame)
            {
                Shut(open[i]);
                open.RemoveAt(i);
            }
        }
    }

    private void Open(Renderer face)
    {
        Vector4 shown = face.Overrides.GetVector(Offset);
        int known = IndexOf(face);
        if (shown.W != OpenedHere && Expressions.OpenSisterOf(new Vector2(shown.X, shown.Y)) is { } sister)
        {
            face.Overrides.SetVector(Offset, new Vector4(sister.OffsetLocation, 0, OpenedHere));
            Remember(known, new Opened(face, shown, Stage.Clock.Frame));
        }
        else if (shown.W == OpenedHere && known >= 0)
        {
            open[known] = open[known] with { Frame = Stage.Clock.Frame };
        }
    }

    private int IndexOf(Renderer face)
    {
        int at = open.Count - 1;
        while (at >= 0 && open[at].Face != face)
        {
            at--;
        }

        return at;
    }

    private void Remember(int known, in Opened opened)
    {
        if (known >= 0)
        {
            open[known] = opened;
        }
        else
        {
            open.Add(opened);
        }
    }

    private static void Shut(in Opened opened)
    {
        if (opened.Face.Exists() && opened.Face.Overrides.GetVector(Offset).W == OpenedHere)
        {
            opened.Face.Overrides.SetVector(Offset, opened.Shut);
        }
    }

    private static bool IsHummed(string line)
    {
        foreach (string hum in Hums)
        {
            if (line.Contains(hum, StringComparison.Ordinal))
            {
                return true;
            }
        }

        return false;
    }

    private static Renderer? FaceAt(Transform? speaker)
    {
        for (Transform? part = speaker.OrNull(); part != null; part = part.Parent)
        {
            if (part.SceneObject.Get<PrefabReferences>() is { } parts)
            {
                return parts.FaceRenderer.OrNull();
            }
        }

        return null;
    }

    /// <param name="Shut">What the face showed, and will show again.</param>
    /// <param name="Frame">In which it spoke last.</param>
    private readonly record struct Opened(Renderer Face, Vector4 Shut, long Frame);
}
