using Bravonauts.Casting;

namespace Bravonauts.Content.Kits;

/// <summary>Whoever is left alone may go to the activity beside it, as long as that is there: nobody is sent to a template.</summary>
internal sealed class OfferedToBored : Component
{
    private RandomActivityOffering? offering;

    protected override void OnEnable()
    {
        offering = SceneObject.Scene?.Find("Services")?.Get<RandomActivityOffering>();
        offering?.activities.Add(SceneObject);
    }

    protected override void OnDisable() => offering?.activities.Remove(SceneObject);
}
