using Bravonauts.Casting;

namespace Rehearsals;

/// <summary>Who is in the running scene.</summary>
internal static class SceneCast
{
    private static readonly string[] NameEndings = ["(Clone)", "_New", "_NEW"];

    public static IEnumerable<SceneObject> All(Stage stage)
    {
        foreach (Scene scene in new[] { stage.Scenes.Persistent, stage.Scenes.Active }.Distinct())
        {
            foreach (Transform root in scene.Roots)
            {
                foreach (SceneObject found in Below(root))
                {
                    yield return found;
                }
            }
        }
    }

    /// <summary>
    /// The object of this name; else one whose copy's mark, or all after the first underline, is left out.
    /// Members of the cast go before what only shows their picture.
    /// </summary>
    public static SceneObject? Find(Stage stage, string name)
    {
        SceneObject[] all = [.. All(stage).Where(candidate => candidate.ActiveInHierarchy)];
        return Array.Find(all, candidate => candidate.Get<MonoActor>() != null && CleanName(candidate).Split('_')[0] == name)
            ?? Array.Find(all, candidate => candidate.Name == name)
            ?? Array.Find(all, candidate => CleanName(candidate) == name)
            ?? Array.Find(all, candidate => CleanName(candidate).Split('_')[0] == name);
    }

    /// <summary>All that somebody may mean who says this name.</summary>
    public static IEnumerable<SceneObject> AllNamed(Stage stage, string name) => All(stage).Where(candidate =>
        candidate.ActiveInHierarchy && (candidate.Name == name || CleanName(candidate) == name || CleanName(candidate).Split('_')[0] == name));

    /// <summary>What answers to a finger, if one can reach it.</summary>
    public static List<SceneObject> Touchables(Stage stage) =>
        [.. All(stage).Where(candidate => candidate.ActiveInHierarchy && IsTouchable(candidate))];

    public static string CleanName(SceneObject named) => NameEndings.Aggregate(named.Name, (name, ending) => name.Replace(ending, "")).Trim();

    public static bool IsTouchable(SceneObject candidate) =>
        candidate.Hears(PointerEvent.Down) || candidate.Hears(PointerEvent.Click)
        || candidate.Hears(PointerEvent.BeginDrag) || candidate.Hears(PointerEvent.Drag);

    private static IEnumerable<SceneObject> Below(Transform root)
    {
        if (root.IsDestroyed)
        {
            yield break;
        }

        yield return root.SceneObject;
        foreach (Transform child in root.Children)
        {
            foreach (SceneObject found in Below(child))
            {
                yield return found;
            }
        }
    }
}
