using System.Numerics;
using R3;

namespace Bravonauts.Puzzles;

/// <summary>The ways in which a piece can stand, in the order in which it turns through them.</summary>
internal sealed class RotationCycle<T> where T : class, IRotationMapping
{
    private readonly Transform piece;
    private readonly IReadOnlyList<T> mappings;
    private readonly ObservableValue<T?> current;

    public RotationCycle(Transform piece, IReadOnlyList<T> mappings)
    {
        (this.piece, this.mappings) = (piece, mappings);

        // Compared as turns, so that -90 degrees are as good as 270.
        current = new ObservableValue<T?>(mappings.FirstOrDefault(mapping =>
            Rotations.AreEqual(Rotations.FromEuler(mapping.Rotation), piece.LocalRotation)));
        IsCorrect = current.Select(static mapping => mapping is { IsCorrect: true }).ToValue(piece);
    }

    public T? Current => current.Value;

    public ReadOnlyObservableValue<bool> IsCorrect { get; }

    /// <summary>Turns to the one after this; after the last comes the first.</summary>
    public Observable<Unit> TurnOn(float seconds)
    {
        int next = 0;
        while (next < mappings.Count && mappings[next] != current.Value)
        {
            next++;
        }

        return TurnTo(mappings[next == mappings.Count ? 0 : (next + 1) % mappings.Count], seconds);
    }

    /// <summary>A piece that can't stand wrong stays as it is.</summary>
    public Observable<Unit> TurnWrong(float seconds)
    {
        T[] wrong = [.. mappings.Where(static mapping => !mapping.IsCorrect)];
        return wrong.Length == 0 ? Observable.Return(Unit.Default) : TurnTo(Rng.Pick(wrong), seconds);
    }

    private Observable<Unit> TurnTo(T mapping, float seconds) => piece.Turn(mapping.Rotation, seconds).Do(_ => current.Value = mapping);
}

internal static class PieceMotions
{
    /// <summary>Held until somebody subscribes.</summary>
    public static Observable<Unit> Turn(this Transform piece, Vector3 rotation, float seconds) => piece.RotateLocalTo(rotation, seconds)
        .Ease(Ease.InOutSine)
        .ToObservable()
        .Do(_ => piece.LocalEulerAngles = rotation)
        .AsUnitObservable();
}
