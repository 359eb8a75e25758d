namespace Bravonauts.Places.SpaceRescue;

internal static class SpaceSounds
{
    /// <summary>Lets a sound event happen here. What each of them sounds like stands in sounds.json.</summary>
    public static void Fire(this Transform at, string audioEvent) => at.SceneObject.Stage.Get<SoundSystem>().Fire(audioEvent, at);

    /// <summary>A fanfare, during which the place's tune steps back.</summary>
    public static void PlayJingle(this Component player, string audioEvent, float seconds)
    {
        player.Transform.Fire("lower_background_music");
        player.Transform.Fire(audioEvent);
        player.CancelCalls(nameof(PlayJingle));
        player.CallLater(nameof(PlayJingle), seconds, () => player.Transform.Fire("raise_background_music"));
    }
}
