namespace Engine;

/// <summary>Something on a canvas that a finger can work.</summary>
public abstract class Control : Component
{
    public bool interactable = true;

    /// <summary>Whether it answers touches now: its own switch and the groups above it allow it.</summary>
    public bool IsInteractable => interactable && IsOn && CanvasGroup.AllowsAnswers(SceneObject);
}
