using Bravonauts.Casting;

namespace Bravonauts.Sounds;

/// <summary>Answers to sound ids in a character's own voice.</summary>
public sealed class SoundComponent : Component, ISoundComponent
{
    public SoundMapCollectionBaseSo? collection;
    public Color goodColor = new(0.48f, 1, 0.4f);
    public Color badColor = new(1, 0.61f, 0.29f);

    [Inject(Optional = true)]
    private IAudioService audioService = null!;

    [Inject(Optional = true)]
    private ISoundMapPlayer soundMapPlayer = null!;

    private string actorName = "";

    public static string ToHex(Color color) => $"#{quillory.Utils.ToHex(color)}";

    public void Stop()
    {
        foreach (SoundMapSo map in collection?.SoundMaps ?? [])
        {
            audioService.StopSoundGroup(map.SoundGroup, Transform);
        }
    }

    public void Stop(SoundId soundId, Transform? origin)
    {
        if (collection?.GetMap(soundId) is { } map)
        {
            audioService.StopSoundGroup(map.SoundGroup, origin ?? Transform);
        }
    }

    /// <summary>Only its own: others with the same voice go on.</summary>
    public void Stop(SoundId soundId) => Stop(soundId, Transform);

    public void PlaySound(SoundId soundId, Transform? origin)
    {
        if (collection?.GetMap(soundId) is { } map)
        {
            PlaySound(map, origin);
        }
        else if (collection is { LogEverything: true })
        {
            Report(badColor, "Sound map not found for id", soundId.Name, "", origin ?? Transform);
        }
    }

    public void PlaySound(SoundMapSo soundMap, Transform? origin)
    {
        if (collection is { LogEverything: true })
        {
            ReportPlaying(soundMap, origin ?? Transform);
        }

        soundMapPlayer.Play(soundMap, origin ?? Transform);
    }

    public void PlaySoundOnSelf(SoundMapSo soundMap) => PlaySound(soundMap, Transform);

    public void PlaySoundOnSelf(SoundId soundId) => PlaySound(soundId, Transform);

    public bool PlaySoundGroup(string group, Transform? origin, bool follow) => audioService.PlaySoundGroup(group, origin ?? Transform, follow);

    public bool StopSoundGroup(string group) => audioService.StopSoundGroup(group, Transform);

    public IPlaySoundResult AdjustableLoopingSoundGroup(string group) =>
        audioService.AdjustableLoopingSoundGroupStream(group, Transform, follow: true);

    protected override void OnWake() => actorName = SceneObject.Name.Replace("_New", "").Replace("_NEW", "").Replace("(Clone)", "");

    protected override void OnStart()
    {
        audioService ??= SceneObject.Scene!.FindAll<AudioService>()[0];
        soundMapPlayer ??= new SoundMapPlayer(audioService, oldImplementation: true);
    }

    private void ReportPlaying(SoundMapSo map, Transform origin)
    {
        string details = $", sound id: <color=white>{map.SoundId?.Name}</color>";
        string mapName = $", soundMap: <color=white>{map.Name}</color>";
        bool hasGroup = !string.IsNullOrWhiteSpace(map.SoundGroup);
        if (hasGroup || !string.IsNullOrWhiteSpace(map.CustomEvent))
        {
            Report(goodColor, "Playing customEvent", hasGroup ? map.SoundGroup : map.CustomEvent, details, origin, "on", mapName);
        }
        else
        {
            Report(badColor, "Could not find customEvent", map.CustomEvent, details, origin, "for", mapName);
        }
    }

    private void Report(Color color, string headline, string name, string details, Transform origin, string relation = "for", string map = "") => Log.Info(
        $"<color={ToHex(color)}><b>>>> {headline}: <color=white>{name}</color>{details}, {relation} actor <color=white>{actorName}</color>"
        + $", collection: <color=white>{collection!.Name.Replace("_soundMapCollection", "")}</color>{map}, sound origin: <color=white>{origin.SceneObject.Name}</color></b></color>");
}
