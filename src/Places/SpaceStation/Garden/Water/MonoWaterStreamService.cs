/*
 * Keeps one WaterStream for each registered source and moves it along with its spout. Activating
 * registers a new source by itself; from then on each late frame asks the source for its place and
 * updates the stream, even a stopped one, whose last drops must still fall. Unregistering ends
 * this and destroys the stream.
 */
using R3;

namespace Bravonauts.Places.SpaceStation;

public sealed class MonoWaterStreamService : MonoInterfaceInstaller<IWaterStreamService>, IWaterStreamService
{
    [Required] public WaterStream? waterStreamPrefab;

    private readonly Dictionary<WaterStreamSource, WaterStream> streams = [];

    [Inject]
    private readonly IChoirTrackController choir = null!;

    public void RegisterWaterStreamSource(WaterStreamSource source)
    {
        // A second registration keeps the first stream; a new one would leave the old without an
        // owner.
        if (streams.ContainsKey(source))
        {
            Log.Error("Water stream source already registered");
            return;
        }

        (Vector3 position, Quaternion rotation) = source.GetPositionAndRotation();
        streams.Add(source, waterStreamPrefab!.Spawn(position, rotation, Transform));
    }

    public void UnregisterWaterStreamSource(WaterStreamSource source)
    {
        if (streams.Remove(source, out WaterStream? stream))
        {
            stream.StopImmediately();
            // A stream gives up its voice in UpdateStream, but this one has left the dictionary
            // and gets no further update.
            choir.RemoveVoiceFromTrack(stream.Transform);
            stream.SceneObject.Destroy();
        }
    }

    public void ActivateWaterStream(WaterStreamSource source)
    {
        if (!streams.ContainsKey(source))
        {
            RegisterWaterStreamSource(source);
        }

        streams[source].SetActive(true);
    }

    public void DeactivateWaterStream(WaterStreamSource source) => streams.GetValueOrDefault(source)?.SetActive(false);

    public void StopWaterStreamImmediately(WaterStreamSource source) => streams.GetValueOrDefault(source)?.StopImmediately();

    /// <summary>
    /// Listeners of OnStreamHit run inside this loop and must not register a source: adding to the
    /// dictionary makes the loop throw.
    /// </summary>
    protected override void OnStart() => Every.LateFrame.Subscribe(_ =>
    {
        foreach ((WaterStreamSource source, WaterStream stream) in streams)
        {
            (Vector3 position, Quaternion rotation) = source.GetPositionAndRotation();
            stream.UpdateStream(position, rotation);
        }
    }).AddTo(this);
}
