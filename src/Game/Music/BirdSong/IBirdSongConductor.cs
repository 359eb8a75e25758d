using R3;

namespace Bravonauts.Music;

/// <summary>Whoever leads the birds. The streams are over at once while nobody does.</summary>
public interface IBirdSongConductor
{
    /// <summary>That was wrong. Ends when it has been shown.</summary>
    Observable<Unit> FailureAction();

    /// <summary>Tells the birds to begin. Ends when they may.</summary>
    Observable<Unit> CommenceSequence();

    ReadOnlyObservableValue<bool> HasConductor { get; }
}

/// <summary>The birds, as their conductor knows them.</summary>
public interface ISimonSaysController
{
    /// <summary>Each time that the child has repeated the whole melody.</summary>
    Observable<Unit> CelebrationStream { get; }
}
