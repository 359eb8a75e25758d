namespace Engine;

/// <summary>Fades, locks or opens to touches all that hangs below it. What parents say counts too.</summary>
public sealed class CanvasGroup : Component
{
    public float alpha = 1;

    /// <summary>Whether controls answer. They take touches all the same.</summary>
    public bool interactable = true;

    /// <summary>Whether touches meet the graphics or go through to what lies behind.</summary>
    public bool blocksRays = true;

    /// <summary>Does not care for the groups above.</summary>
    public bool ignoresParents;

    /// <summary>Whether all groups from this object up let controls answer.</summary>
    internal static bool AllowsAnswers(SceneObject control)
    {
        for (Transform? at = control.Transform; at != null; at = at.Parent)
        {
            if (at.SceneObject.Get<CanvasGroup>() is not { Enabled: true } group)
            {
                continue;
            }

            if (!group.interactable)
            {
                return false;
            }

            if (group.ignoresParents)
            {
                return true;
            }
        }

        return true;
    }
}
