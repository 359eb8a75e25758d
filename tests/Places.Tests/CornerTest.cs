using R3;

namespace Bravonauts.Places.Tests;

/// <summary>Plays with one corner of a place, and notes what it sounds like.</summary>
public abstract class CornerTest : PlaceTest
{
    private readonly List<(string Clip, Transform? Origin)> sounds = [];

    protected CornerTest() => Stage.Get<SoundSystem>().Started.Subscribe(sound => sounds.Add((sound.Clip.Name, sound.Origin)));

    protected IEnumerable<MonoActor> Heroes => Here.FindAll<MonoActor>().Where(static actor => actor.Has(Traits.Hero));

    protected Camera Eye => Here.Container.Require<Camera>("main");

    /// <summary>The first one of its kind, in a place that the child has just opened.</summary>
    protected T Open<T>(SceneName place, float seconds = 0.1f) where T : Component
    {
        Stage.Scenes.Open(place);
        Stage.Run(seconds);
        return Here.FindAll<T>(includeInactive: true)[0];
    }

    /// <summary>As a tap does, wherever the camera is.</summary>
    protected static void Touch(Component toy) => Touch(toy.SceneObject);

    /// <inheritdoc cref="Touch(Component)"/>
    protected static void Touch(SceneObject toy)
    {
        foreach (PointerEvent phase in (PointerEvent[])[PointerEvent.Down, PointerEvent.Up, PointerEvent.Click])
        {
            toy.Send(phase, new PointerData());
        }
    }

    /// <summary>How often it was heard since the last <see cref="Hush"/>, by a part of the clip's name.</summary>
    /// <param name="from">Only from there, or from a part of it.</param>
    protected int Heard(string clip, SceneObject? from = null) => sounds.Count(sound => sound.Clip.Contains(clip, StringComparison.Ordinal)
        && (from == null || (sound.Origin.Exists() && (sound.Origin == from.Transform || sound.Origin!.IsBelow(from.Transform)))));

    protected void Hush() => sounds.Clear();

    /// <summary>How often this was heard from the toy since the last question.</summary>
    protected int TimesHeard(string clip, Component toy)
    {
        int times = Heard(clip, toy.SceneObject);
        Hush();
        return times;
    }

    protected static Transform Part(Component toy, string name) => toy.SceneObject.Find(name)!.Transform;

    protected bool IsHumming(string loop) =>
        Stage.Get<SoundSystem>().Playing.Any(sound => sound.IsPlaying && sound.Clip.Name.Contains(loop, StringComparison.Ordinal));

    /// <summary>Whether somebody turns his face to the child.</summary>
    protected bool FacesChild(IActor somebody) => Faces(somebody, Eye.Transform.Position);

    protected static bool Faces(IActor somebody, Vector3 place)
    {
        Vector3 way = ((place - somebody.Place()) with { Y = 0 }).Normalized();
        return Vector3.Dot((((Component)somebody).Transform.Forward with { Y = 0 }).Normalized(), way) > 0.7f;
    }

    /// <summary>How far something has turned in the picture meanwhile, in degrees: against the clock if it is more than 0.</summary>
    protected float TurnOf(Transform part, float seconds) => Sum(() => part.LocalEulerAngles.Z, seconds);

    private float Sum(Func<float> angle, float seconds)
    {
        float sum = 0;
        float last = angle();
        for (float end = Time.Now + seconds; Time.Now < end;)
        {
            Stage.Step();
            float now = angle();
            sum += Rotations.DeltaAngle(last, now);
            last = now;
        }

        return sum;
    }
}
