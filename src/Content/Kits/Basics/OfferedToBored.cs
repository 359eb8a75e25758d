using Bravonauts.Casting;

namespace Bravonauts.Content.Kits;

/// <summary>
/// Whoever is left alone may go to the activity beside it, as long as the child sees that: nobody walks out of the picture by himself, or to a
/// template.
/// </summary>
internal sealed class OfferedToBored : Component
{
    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private RandomActivityOffering? offering;
    private bool isOffered;

    protected override void OnStart() => offering = SceneObject.Scene!.Find("Services")?.Get<RandomActivityOffering>();

    protected override void OnUpdate() => Offer(mainCamera.Sees(Transform.Position));

    protected override void OnDisable() => Offer(false);

    private void Offer(bool isSeen)
    {
        if (offering == null || isSeen == isOffered)
        {
            return;
        }

        isOffered = isSeen;
        if (isSeen)
        {
            offering.activities.Add(SceneObject);
        }
        else
        {
            offering.activities.Remove(SceneObject);
        }
    }
}
