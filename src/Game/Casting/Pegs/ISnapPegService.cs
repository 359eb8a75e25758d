using R3;

namespace Bravonauts.Casting;

/// <summary>
/// The scene's pegs, and the place where anyone may suggest to put something on one or take it off.
/// The owners of the pegs listen and decide.
/// </summary>
public interface ISnapPegService
{
    ReadOnlyObservableList<ISnapPeg> AllSnapPegs { get; }

    Observable<SuggestedActorPegging> SuggestedActorPeggings { get; }

    Observable<(IActor Actor, ISnapPeg SnapPeg)> SuggestedActorUnpeggings { get; }

    Observable<IProp> SuggestedPropUnpeggings { get; }

    Observable<SuggestedPropPegging> SuggestedPropPeggings { get; }

    void RegisterSnapPeg(ISnapPeg peg);

    void SuggestActorPegging(IActor actor, string anchor, ISnapPeg snapPeg);

    void SuggestActorUnpegging(IActor actor, ISnapPeg snapPeg);

    void SuggestPropUnpegging(IProp prop);

    void SuggestPropPegging(IProp prop, string anchor, ISnapPeg snapPeg, bool isManual);
}

public sealed record SuggestedActorPegging(IActor Actor, string Anchor, ISnapPeg SnapPeg);

/// <summary><c>IsManual</c>: the suggestion comes from the child's own drag.</summary>
public sealed record SuggestedPropPegging(IProp Prop, string Anchor, ISnapPeg SnapPeg, bool IsManual);

public sealed record PegActorData(IActor Actor, ISnapPeg TargetPeg, string Anchor, bool MatchRotation);
