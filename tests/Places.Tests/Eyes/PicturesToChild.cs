/*
 * Tallies, by the names of parent and picture, how often a visible sprite or label is turned with
 * its back to the main camera. Look adds one sample for each picture, and Faults filters the
 * tallies when it is enumerated.
 */
namespace Bravonauts.Places.Tests;

/// <summary>Signs, counters and pictures are to be read from the front.</summary>
internal sealed class PicturesToChild(Scene scene) : IEye
{
    private const int Often = 8;

    /// <summary>They look the same from both sides.</summary>
    private static readonly string[] Light = ["Shine", "Light", "Ring", "Radio wave(Clone)", "Shadow"];

    private readonly Dictionary<string, (int All, int Back)> looks = [];

    /// <summary>
    /// The half is rounded down: of 15 looks 8 from behind are enough, of 16 it takes 9.
    /// </summary>
    public IEnumerable<string> Faults => looks.Where(static look => look.Value.Back >= Often && look.Value.Back > look.Value.All / 2)
        .Select(static look => $"{look.Key} is seen from behind");

    public void Look()
    {
        Vector3 ahead = scene.Container.Require<Camera>("main").Transform.Forward;
        foreach (Renderer picture in scene.FindAll<Renderer>()
            .Where(static it => it is SpriteRenderer or SceneLabel && it is { IsOn: true, IsSeen: true } && !Light.Contains(it.SceneObject.Name)))
        {
            string name = $"{picture.Transform.Parent?.SceneObject.Name}/{picture.SceneObject.Name}".Replace("(Clone)", "");
            (int all, int back) = looks.GetValueOrDefault(name);
            // A picture is read from the front when its forward runs along the camera's. The small
            // margin spares those seen edge-on.
            looks[name] = (all + 1, back + (Vector3.Dot(picture.Transform.Forward, ahead) < -0.1f ? 1 : 0));
        }
    }
}
