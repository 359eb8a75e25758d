using System.Numerics;
using Bravonauts.TapToys;
using R3;

namespace Bravonauts.Puzzles;

public enum PuzzlePieceState
{
    /// <summary>Takes no change.</summary>
    Locked,
    Changing,
    Free,
}

/// <summary>A way in which a piece can stand, as local angles from 0 to 360 degrees.</summary>
public interface IRotationMapping
{
    Vector3 Rotation { get; }

    bool IsCorrect { get; }
}

/// <summary>One link of a chain through which something flows once all links are right: see <see cref="ConnectionPuzzle"/>.</summary>
public interface IPuzzlePiece : IPromptable
{
    ReadOnlyObservableValue<PuzzlePieceState> PieceState { get; }

    ReadOnlyObservableValue<bool> OrientedCorrectly { get; }

    /// <summary>The child pressed it while it was free.</summary>
    Observable<Unit> PieceTouched { get; }

    /// <summary>Where a hero aims who acts on it.</summary>
    Vector3 InteractionPos { get; }

    /// <summary>Turns or moves it on, if it is free.</summary>
    void TriggerChange();

    void EnableFlow();

    void DisableFlow();

    /// <summary>Puts it wrong, and answers once when it is.</summary>
    Observable<Unit> MessUp();

    void Lock();

    void Unlock();
}

/// <summary>How a child's touch reaches a piece by way of a hero.</summary>
public interface IPieceInteractionStrategy
{
    /// <summary>Answers when the actor has done its work on that point.</summary>
    Observable<Unit> DoInteraction(Casting.IActor actor, Vector3 target);
}
