/*
 * Finds or makes the component of type T when Instance is read, and remembers it in a holder got
 * from the stage. The getter tries the held one first, then searches the persistent and active
 * scenes, and creates one only if both have none. OnWake moves a root object into the persistent
 * scene, so an override has to call the base.
 */
namespace Bravonauts.Library;

/// <summary>
/// A component of which there is one. Unlike others, one that a scene brings along is taken, and nobody gets it any more while the app
/// quits.
/// </summary>
public abstract class CloudServicesSingleton<T> : Component where T : CloudServicesSingleton<T>, new()
{
    private const string Kind = "CloudServicesSingleton";

    public static T? Instance
    {
        get
        {
            Stage stage = Stage.Current;
            if (stage.Get<Device>().IsQuitting)
            {
                Log.Warning($"[{Kind}<{typeof(T)}>] Instance will not be returned because the application is quitting.");
                return null;
            }

            Holder holder = stage.Get<Holder>();
            return holder.Instance.OrNull() ?? (holder.Instance = Find(stage) ?? Make(stage));
        }
    }

    /// <summary>One that a scene brings along outlasts it.</summary>
    protected override void OnWake()
    {
        if (Transform.Parent == null && SceneObject.Scene != Stage.Scenes.Persistent)
        {
            Stage.Scenes.Persistent.Add(SceneObject);
        }
    }

    private static T? Find(Stage stage)
    {
        List<T> found = stage.Scenes.Persistent.FindAll<T>(includeInactive: true);
        // If the persistent scene is also the active one, a second search would list a single
        // component twice: the count would be 2, and the one returned would be destroyed as an
        // extra.
        if (stage.Scenes.Active != stage.Scenes.Persistent)
        {
            found.AddRange(stage.Scenes.Active.FindAll<T>(includeInactive: true));
        }

        if (found.Count > 1)
        {
            Log.Warning($"[{Kind}<{typeof(T)}>] There should never be more than one {Kind} of type {typeof(T)} in the scene, but {found.Count} were found. "
                + "The first instance found will be used, and all others will be destroyed.");
            // Those of the persistent scene were listed first, so one there wins over any in the
            // active scene.
            found[1..].ForEach(extra => extra.Destroy());
        }

        return found.FirstOrDefault();
    }

    private static T Make(Stage stage)
    {
        Log.Info($"[{Kind}<{typeof(T)}>] An instance is needed in the scene and no existing instances were found, so a new instance will be created.");
        return stage.Scenes.Persistent.Create($"({Kind}){typeof(T)}").Add<T>();
    }

    /// <summary>
    /// Nested in a generic class, so each T has a holder type of its own.
    /// </summary>
    private sealed class Holder : StageSystem
    {
        public T? Instance { get; set; }
    }
}
