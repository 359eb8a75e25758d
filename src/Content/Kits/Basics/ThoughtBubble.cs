/*
 * Builds a "Thought" object out of disc sprites and returns the emote component added to it, which
 * receives the three bubbles and an emptied renderer for the picture.
 */
using System.Numerics;
using Bravonauts.Content.Shell;
using Bravonauts.Emotes;

namespace Bravonauts.Content.Kits;

/// <summary>What figures think of: two little bubbles, and a big one for the picture.</summary>
public static class ThoughtBubble
{
    /// <summary>A template for the factories of emotes.</summary>
    public static T Make<T>() where T : SpriteEmote, new()
    {
        var thought = new SceneObject("Thought");
        List<SceneObject> bubbles =
            [Add("Bubble", new Vector3(0.2f, 0.2f, 0), 0.17f), Add("Bubble", new Vector3(0.4f, 0.46f, 0), 0.28f),
                Add("Bubble", new Vector3(0.85f, 1.05f, 0), 1.15f)];
        // Same centre as the big bubble but 0.05 lower in z, so that the two don't coincide; 0.82
        // within 1.15 leaves a rim of about 0.165.
        SceneObject picture = Add("Picture", new Vector3(0.85f, 1.05f, -0.05f), 0.82f);
        SpriteRenderer shown = picture.Get<SpriteRenderer>()!;
        // Add gives each part the disc, which would otherwise show here as a fourth bubble.
        shown.sprite = null;
        return thought.Add<T>(it => (it.bubbles, it.emoteSpriteRenderer) = (bubbles, shown));

        // Parents to the captured thought, which must therefore exist before the first call.
        SceneObject Add(string name, Vector3 at, float size)
        {
            var part = new SceneObject(name, thought.Transform, at);
            part.Add<SpriteRenderer>(it => (it.sprite, it.size) = (Drawn.Disc, new Vector2(size)));
            return part;
        }
    }
}
