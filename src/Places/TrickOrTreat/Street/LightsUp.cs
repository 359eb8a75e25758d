/*
 * Switches off all lights when the stream is asked for, then on subscription lights them in list
 * order, each with a small bounce and a sound, and completes after the last.
 */
using System.Collections;
using Bravonauts.Triggers;
using R3;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>Lets the lamps of the street go on one after the other.</summary>
public sealed class LightsUp : Component, IAction
{
    private const float Pause = 0.42f;

    /// <summary>In the order in which they go on.</summary>
    public List<SceneObject> things = [];

    public Observable<Unit> ActionStream()
    {
        things.ForEach(static thing => LightOf(thing).SetActive(false));
        // Each subscription starts its own run, and disposing stops it. Ten things take 0.8 + 10 ×
        // 0.42 = 5 seconds; an empty list completes after 0.8.
        return Cold.Create<Unit>(observer => Disposable.Create(StartRoutine(Play(observer)).Stop));
    }

    private static SceneObject LightOf(SceneObject thing) => thing.Find("Light")!;

    private IEnumerator Play(Observer<Unit> observer)
    {
        yield return Wait.Seconds(0.8f);
        foreach (SceneObject thing in things)
        {
            LightOf(thing).SetActive(true);
            thing.Transform.PunchScale(new Vector3(0.12f, -0.14f, 0.12f), 0.5f);
            thing.Transform.PlaySound("sfx_tot_lantern");
            yield return Wait.Seconds(Pause);
        }

        observer.OnNext(Unit.Default);
        observer.OnCompleted();
    }
}
