namespace Engine;

public static class SoundingThings
{
    /// <summary>Plays a sound group at a thing. Nothing is heard of a group that nobody made.</summary>
    public static PlayingSound? PlaySound(this Transform place, string soundGroup) => place.SceneObject.Stage.Get<SoundSystem>().FindGroup(soundGroup)?.Play(place);
}
