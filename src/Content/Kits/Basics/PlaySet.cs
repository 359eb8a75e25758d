using System.Numerics;
using Bravonauts.Cameras;
using Bravonauts.Casting;
using Bravonauts.Content.Effects;
using Bravonauts.Handling;
using Bravonauts.TapToys;

namespace Bravonauts.Content.Kits;

/// <summary>
/// Makes a place out of a piece of ground: what happens behind the scenes, one still camera, ways to walk, and all that a finger can do.
/// Where one of them has to be different, put the same parts together one by one.
/// </summary>
public static class PlaySet
{
    private const float FieldOfView = 32;
    private const float Pitch = 4.5f;
    private const float HalfPicture = 5.5f;

    private static readonly Vector3 Eye = new(0, 3.3f, -14);

    /// <param name="ground">Carries the collider on which everybody stands, around the middle of the scene.</param>
    /// <param name="steps">How steps sound on it.</param>
    /// <param name="pitch">How far the child looks down, in degrees. The less, the less empty floor there is in front.</param>
    /// <returns>The object that carries the services. The place's own activities can join them.</returns>
    public static SceneObject AddTo(Scene scene, SceneObject ground, string steps = "sfx_step_grass", float pitch = Pitch)
    {
        SceneObject services = PlaySetServices.AddTo(scene);
        PlaySetCamera.AddTo(scene, Eye, pitch, fieldOfView: FieldOfView);
        PlaySetPaths.AddTo(scene).KeepInPicture(Eye, FieldOfView);
        PlaySetHandling.AddTo(services, front: (new Vector3(0, -0.5f, -3.4f), new Vector3(12, 1, 1.6f)));
        AddGround(services, ground, steps);
        return services;
    }

    /// <summary>The same for a place that is wider than a picture: the camera goes along with the child, see <see cref="PlaySetViews"/>.</summary>
    /// <param name="left">The middle of the leftmost picture. </param>
    /// <param name="first">Where the child begins.</param>
    /// <param name="right">The middle of the rightmost picture.</param>
    /// <param name="ways">Where everybody can walk, if it doesn't end at the edges of the outermost pictures.</param>
    /// <param name="back">How far the camera steps back, and up, for places in which much happens high above the ground.</param>
    public static SceneObject AddWideTo(Scene scene, SceneObject ground, float left, float first, float right,
        string steps = "sfx_step_grass", (float Left, float Right)? ways = null, Vector2 back = default)
    {
        SceneObject services = PlaySetServices.AddTo(scene);
        PlaySetViews.AddTo(scene, left, first, right, back);
        AddPlay(scene, services, ground, steps, ways ?? (left - HalfPicture, right + HalfPicture));
        return services;
    }

    /// <summary>
    /// For a play-set of a few parts that are as wide as a picture each. The older camera rests at one, goes along with the child's hero between
    /// two, and tells everybody which part is in the picture.
    /// </summary>
    /// <param name="parts">The middle of each, from left to right.</param>
    /// <param name="first">The number of the part where the child begins.</param>
    /// <param name="ways">Where everybody can walk.</param>
    /// <param name="back">How far the camera steps back, and up.</param>
    /// <param name="fight">As in <see cref="PlaySetViews.AddAnchors"/>.</param>
    /// <param name="inNarrowWindow">How much farther back still in windows of 4 to 3 and narrower ones.</param>
    public static SceneObject AddPartsTo(Scene scene, SceneObject ground, float[] parts, int first, string steps,
        (float Left, float Right) ways, Vector2 back = default, (float Width, float Air)? fight = null, float inNarrowWindow = 0)
    {
        SceneObject services = PlaySetServices.AddTo(scene);
        PlaySetViews.AddAnchors(scene, parts, first, back, fight, inNarrowWindow);
        AddPlay(scene, services, ground, steps, ways);
        return services;
    }

    /// <summary>The anchors of <see cref="AddPartsTo"/>, in the order of its parts.</summary>
    public static List<CameraTarget> PartsOf(Scene scene) => scene.FindAll<InGameCameraController>(includeInactive: true).Single().cameraTargets;

    /// <summary>Behind all that stands there: whoever points at a hill or a cloud gets a star, and the hill hops.</summary>
    /// <param name="distance">Has to lie behind whatever answers to touches.</param>
    public static void AddSky(this SceneObject services, float distance = 44) =>
        services.Get<TouchSounds>()!.things.Add(services.Scene!.AddSkyToTouch(distance));

    /// <summary>The same where nobody is cast.</summary>
    public static SceneObject AddSkyToTouch(this Scene scene, float distance)
    {
        SceneObject sky = scene.Create("Sky to touch", new Vector3(0, 0, distance));
        sky.AddTouchBox(default, new Vector3(120 + 2 * distance, 60 + distance, 0.2f));
        sky.Add<AnswersForWhatIsSeen>();
        return sky;
    }

    private static void AddPlay(Scene scene, SceneObject services, SceneObject ground, string steps, (float Left, float Right) ways)
    {
        (float from, float to) = ways;
        PlaySetPaths.AddTo(scene).KeepBetween(from, to);
        PlaySetHandling.AddTo(services, front: (new Vector3((from + to) / 2, -0.5f, -3.4f), new Vector3(to - from + 2 * HalfPicture, 1, 1.6f)));
        AddGround(services, ground, steps);
    }

    private static void AddGround(SceneObject services, SceneObject ground, string steps)
    {
        PlaySetHandling.AddWalks(services, ground);
        ground.Add<SoundsUnderfoot>(it => it.stepSoundGroup = steps);
        services.AddSky();
    }

    /// <summary>Triggers an event of the sound lists as soon as the scene begins.</summary>
    public static void PlayMusic(this Scene scene, string soundEvent)
    {
        PlayAudio music = scene.Create("Music").Add<PlayAudio>();
        scene.Create("Opening").Add<OnEnableEvent>(opening => opening.onEnable.Call(music, it => it.PlayCustomEvent(soundEvent)));
    }
}
