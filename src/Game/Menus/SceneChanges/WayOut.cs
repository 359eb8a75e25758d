using Bravonauts.App;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Menus;

/// <summary>What leads from one scene to others as soon as it is touched. Who wants to stay takes it away.</summary>
public abstract class WayOut : Component
{
    /// <summary>Where one may come out.</summary>
    public abstract IEnumerable<SceneName> Targets { get; }

    protected static Observable<PointerData> ClicksToLeave(IEnumerable<TouchInputComponent> doors) => Observable.Merge(doors.Select(Clicks));

    /// <summary>The first of these wishes, unless the child is on its way out by another door.</summary>
    protected Observable<T> FirstToLeave<T>(Observable<T> wishes) => wishes.Where(_ => Stage.Get<Departure>().TryBegin()).Take(1);

    private static Observable<PointerData> Clicks(TouchInputComponent door)
    {
        door.AnswersPulls = false;
        return door.OnPointerClick;
    }
}
