using R3;

namespace Bravonauts.Places.Tests;

/// <summary>Plays with one toy of a place, looks which way it goes, and listens who is heard.</summary>
public abstract class ToyTest : PlaceTest
{
    private readonly List<(string Clip, Transform? From)> heard = [];

    protected ToyTest() => Stage.Get<SoundSystem>().Started.Subscribe(sound => heard.Add((sound.Clip.Name, sound.Origin)));

    /// <summary>Opens the place, and finds the first toy of this kind.</summary>
    private protected T Open<T>(SceneName place, float seconds = 1) where T : Component
    {
        Stage.Scenes.Open(place);
        Stage.Run(seconds);
        return Here.FindAll<T>(includeInactive: true)[0];
    }

    /// <summary>Also where something else stands before it.</summary>
    protected static void Touch(Component toy)
    {
        toy.SceneObject.Send(PointerEvent.Down, new PointerData());
        toy.SceneObject.Send(PointerEvent.Up, new PointerData());
        toy.SceneObject.Send(PointerEvent.Click, new PointerData());
    }

    /// <summary>How often this was heard from there since the last question.</summary>
    protected int TimesHeard(string clip, Component from)
    {
        int times = heard.Count(sound => sound.From == from.Transform && sound.Clip.Contains(clip, StringComparison.Ordinal));
        heard.Clear();
        return times;
    }

    private protected static Transform Part(Component toy, string name) => toy.SceneObject.Find(name)!.Transform;
}
