/*
 * Passes suggestions about pegs from whoever makes them to whoever decides, and lists the
 * registered pegs. The Suggest methods push a value into a subject and do no pegging themselves;
 * `SnapPegCollection` filters these streams for its own pegs. The subjects keep nothing, so a
 * suggestion made before somebody subscribes is lost to him.
 */
using R3;

namespace Bravonauts.Casting;

public sealed class MonoSnapPegService : Component, ISnapPegService, IInstaller
{
    private readonly ObservableList<ISnapPeg> allSnapPegs = new();
    private readonly Subject<SuggestedActorPegging> suggestedActorPegging = new();
    private readonly Subject<(IActor Actor, ISnapPeg SnapPeg)> suggestedActorUnpegging = new();
    private readonly Subject<IProp> suggestedPropUnpegging = new();
    private readonly Subject<SuggestedPropPegging> suggestedPropPegging = new();

    public ReadOnlyObservableList<ISnapPeg> AllSnapPegs => allSnapPegs;

    public Observable<SuggestedActorPegging> SuggestedActorPeggings => suggestedActorPegging;

    public Observable<(IActor Actor, ISnapPeg SnapPeg)> SuggestedActorUnpeggings => suggestedActorUnpegging;

    public Observable<IProp> SuggestedPropUnpeggings => suggestedPropUnpegging;

    public Observable<SuggestedPropPegging> SuggestedPropPeggings => suggestedPropPegging;

    public void Install(Container container) => container.Bind<ISnapPegService>(this);

    public void RegisterSnapPeg(ISnapPeg peg)
    {
        // A collection may register the same peg when it is added and again on start, so a known
        // peg is skipped; otherwise it would be listed twice.
        if (!allSnapPegs.Contains(peg))
        {
            allSnapPegs.Add(peg);
            // A destroyed peg leaves the list by itself, and the subscription ends with this
            // service.
            peg.OnDestroyed.Subscribe(_ => allSnapPegs.Remove(peg)).AddTo(this);
        }
    }

    public void SuggestActorPegging(IActor actor, string anchor, ISnapPeg snapPeg) =>
        suggestedActorPegging.OnNext(new SuggestedActorPegging(actor, anchor, snapPeg));

    public void SuggestActorUnpegging(IActor actor, ISnapPeg snapPeg) => suggestedActorUnpegging.OnNext((actor, snapPeg));

    public void SuggestPropUnpegging(IProp prop) => suggestedPropUnpegging.OnNext(prop);

    public void SuggestPropPegging(IProp prop, string anchor, ISnapPeg snapPeg, bool isManual) =>
        suggestedPropPegging.OnNext(new SuggestedPropPegging(prop, anchor, snapPeg, isManual));
}
