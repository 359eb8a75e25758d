using System.Numerics;
using R3;

namespace Bravonauts.Puzzles;

/// <summary>The ways in which a piece can stand, in the order in which it turns through them.</summary>
internal sealed class RotationCycle<T> where T : class, IRotationMapping
{
    private readonly Transform piece;
    private readonly IReadOnlyList<T> mappings;
    private readonly ObservableValue<bool> isCorrect = new();

    public RotationCycle(Transform piece, IReadOnlyList<T> mappings)
    {
        (this.piece, this.mappings) = (piece, mappings);

        // Compared as turns, so that -90 degrees are as good as 270.
        Stand(mappings.FirstOrDefault(mapping => Rotations.AreEqual(Rotations.FromEuler(mapping.Rotation), piece.LocalRotation)));
    }

    /// <summary>The last one in which it came to rest.</summary>
    public T? Current { get; private set; }

    public ReadOnlyObservableValue<bool> IsCorrect => isCorrect;

    /// <summary>
    /// Turns to the one after this; after the last comes the first. From this call on it is not right any more: else what flows would still
    /// go through it and lock it, and then it would stand wrong for good.
    /// </summary>
    public Observable<Unit> TurnOn(float seconds)
    {
        int next = 0;
        while (next < mappings.Count && mappings[next] != Current)
        {
            next++;
        }

        isCorrect.Value = false;
        return TurnTo(mappings[next == mappings.Count ? 0 : (next + 1) % mappings.Count], seconds);
    }

    /// <summary>A piece that can't stand wrong stays as it is.</summary>
    public Observable<Unit> TurnWrong(float seconds)
    {
        T[] wrong = [.. mappings.Where(static mapping => !mapping.IsCorrect)];
        return wrong.Length == 0 ? Observable.Return(Unit.Default) : TurnTo(Rng.Pick(wrong), seconds);
    }

    private Observable<Unit> TurnTo(T mapping, float seconds) => Cold.Defer(() => piece.RotatePiece(mapping.Rotation, seconds)).Do(_ => Stand(mapping));

    private void Stand(T? mapping)
    {
        Current = mapping;
        isCorrect.Value = mapping is { IsCorrect: true };
    }
}

internal static class PieceMotions
{
    /// <summary>Held until somebody subscribes.</summary>
    public static Observable<Unit> RotatePiece(this Transform piece, Vector3 rotation, float seconds) => piece.RotateLocalTo(rotation, seconds)
        .Ease(Ease.InOutSine)
        .ToObservable()
        .Do(_ => piece.LocalEulerAngles = rotation)
        .AsUnitObservable();
}
