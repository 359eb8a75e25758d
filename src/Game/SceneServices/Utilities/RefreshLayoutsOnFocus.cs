using R3;

namespace Bravonauts.SceneServices;

/// <summary>Arranges a part of the interface anew when the player leaves the app and when he comes back.</summary>
public sealed class RefreshLayoutsOnFocus : Component
{
    private const int FramesUntilSettled = 3;

    [Required] public UIRect? root;

    protected override void OnStart()
    {
        Device device = Stage.Get<Device>();
        device.FocusChanged.Merge(device.PauseChanged).DelayFrame(FramesUntilSettled, GameTime.Frames).Subscribe(_ => Refresh()).AddTo(this);
    }

    private void Refresh() => root!.SceneObject.GetAllInChildren<Arrangement>().ForEach(arrangement => arrangement.Update());
}
