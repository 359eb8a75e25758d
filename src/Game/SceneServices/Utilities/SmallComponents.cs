using R3;

namespace Bravonauts.SceneServices;

/// <summary>A number that stands in the scene for others to follow.</summary>
public sealed class MonoReferenceFloat : Component, IReferenceFloat
{
    public float startingValue;

    public ReadOnlyObservableValue<float> Value => field ??= new ObservableValue<float>(startingValue);
}

/// <summary>Keeps its object at one depth, whatever moves it.</summary>
public sealed class OverrideZPosition : Component
{
    public float zPosition;

    protected override void OnLateUpdate() => Transform.Position = Transform.Position with { Z = zPosition };
}

public sealed class DestroyAfterSeconds : Component
{
    public float seconds;

    protected override void OnStart() => After.Seconds(seconds).Subscribe(_ => SceneObject.Destroy()).AddTo(this);
}

public sealed class LogOnStart : Component
{
    public string message = "";

    protected override void OnStart() => Log.Info(message);
}

/// <summary>Arranges a part of the interface anew when the player leaves the app and when he comes back.</summary>
public sealed class RefreshLayoutsOnFocus : Component
{
    private const int FramesUntilSettled = 3;

    public UIRect? root;

    protected override void OnStart()
    {
        Device device = Stage.Get<Device>();
        device.FocusChanged.Merge(device.PauseChanged).DelayFrame(FramesUntilSettled, GameTime.Frames).Subscribe(_ => Refresh()).AddTo(this);
    }

    private void Refresh() => root!.SceneObject.GetAllInChildren<Arrangement>().ForEach(arrangement => arrangement.Update());
}
