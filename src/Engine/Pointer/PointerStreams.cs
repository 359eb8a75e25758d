using R3;

namespace Engine;

/// <summary>Makes streams of what happens to its object. It hears only the kinds that somebody asked for.</summary>
internal sealed class PointerStreams : Component
{
    private readonly Subject<PointerData>?[] subjects = new Subject<PointerData>?[Enum.GetValues<PointerEvent>().Length];

    public Observable<PointerData> Of(PointerEvent kind) => subjects[(int)kind] ??= new Subject<PointerData>();

    public bool Hears(PointerEvent kind) => subjects[(int)kind] != null;

    public void Tell(PointerEvent kind, PointerData data) => subjects[(int)kind]?.OnNext(data);

    protected internal override void OnDestroy()
    {
        foreach (Subject<PointerData>? subject in subjects)
        {
            subject?.OnCompleted();
        }
    }
}
