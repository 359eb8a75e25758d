namespace Engine;

public static class SoundingThings
{
    /// <summary>Plays a sound group at a thing. Nothing is heard of a group that nobody made.</summary>
    public static void PlaySound(this Transform place, string soundGroup) => place.StartSound(soundGroup)?.Forget();

    /// <summary>The same for a sound that its caller keeps, to steer or stop it.</summary>
    public static PlayingSound? StartSound(this Transform place, string soundGroup) =>
        place.SceneObject.Stage.Get<SoundSystem>().FindGroup(soundGroup)?.Play(place);
}
