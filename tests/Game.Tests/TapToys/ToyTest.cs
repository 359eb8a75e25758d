/*
 * Opens a room with a camera, an event system, scene events and audio, and gives derived tests a
 * finger to tap with. Sounds fills itself from the sound system, while Heard is filled by events
 * made with Say or by the tests themselves. The room is ready when the derived test begins to add
 * its toys.
 */
using System.Numerics;
using Bravonauts.SceneServices;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Tests.TapToys;

/// <summary>A scene in which toys can be tapped, seen and heard.</summary>
public abstract class ToyTest : StageTest
{
    /// <summary>
    /// Handed to the sound system in the constructor and filled later by AddSound, so a test can
    /// add sounds while it runs.
    /// </summary>
    private readonly SoundBank sounds = new();

    protected ToyTest()
    {
        Room = Stage.Scenes.Open(new SceneDefinition("Room", 3, scene =>
        {
            SceneObject eye = scene.Create("Camera", new Vector3(0, 0, -10));
            scene.Container.Bind(eye.Add<Camera>(), "main");
            eye.Add<EventSystem>();
            SceneObject services = scene.Create("Services");
            services.Add<SceneEventsController>();
            services.Add<AudioService>();
        }));
        Finger = new Finger(Stage);
        Stage.Get<SoundSystem>().Add(sounds);
        Stage.Get<SoundSystem>().Started.Subscribe(sound => Sounds.Add(sound.Clip.Name));
    }

    protected Scene Room { get; }

    protected Finger Finger { get; }

    /// <summary>What sounded, in its order.</summary>
    protected List<string> Sounds { get; } = [];

    /// <summary>What happened, in its order.</summary>
    protected List<string> Heard { get; } = [];

    protected SceneObject AddBox(string name, float x = 0)
    {
        SceneObject box = Room.Create(name, new Vector3(x, 0, 0));
        box.Add<MeshRenderer>(renderer => renderer.mesh = Shapes.Box(Vector3.One, 0));
        return box;
    }

    /// <summary>A sound group, and a custom event of the same name that plays it.</summary>
    protected string AddSound(string name, float seconds = 0.1f)
    {
        // Silence of the wanted length: 0.1 s at 48000 samples a second gives 4800 samples.
        sounds.Add(AudioClip.FromSamples(name, new float[(int)(seconds * 48000)], 48000));
        sounds.groups[name] = new SoundGroupData { clips = [name] };
        // Clip, group and event share one name, so what appears in Sounds can be compared with the
        // name given here.
        sounds.events[name] = [new PlaySound { group = name }];
        return name;
    }

    protected DesignerEvent Say(string word) => new DesignerEvent().Call(Heard, heard => heard.Add(word));

    /// <summary>
    /// Measures the distance between the two points, which must stay below 0.001.
    /// </summary>
    protected static void AssertNear(Vector3 expected, Vector3 actual) => Assert.True((expected - actual).Length() < 1e-3f, $"{actual}");
}
