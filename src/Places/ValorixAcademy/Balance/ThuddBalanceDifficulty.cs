namespace Bravonauts.Places.ValorixAcademy;

/// <summary>Where one target may appear, in whole units of the world. Both corners count.</summary>
[Authored]
public sealed class ThuddBalanceCoordinates
{
    public Cell MinPosition;
    public Cell MaxPosition;
}

/// <summary>How hard a round of balancing is.</summary>
public abstract class ThuddBalanceActivityDifficulty : DataAsset
{
    public abstract int NumberOfTargets { get; }

    /// <summary>A target for each.</summary>
    public abstract List<ThuddBalanceCoordinates> CoordinatesList { get; }

    public abstract int NumberOfBricks { get; }

    /// <summary>In parts of four studs.</summary>
    public abstract int PlinthSize { get; }

    /// <summary>By how many parts the plinth lies askew, to the left.</summary>
    public abstract int PlinthOffset { get; }
}

/// <summary>The same each time.</summary>
public sealed class StandardThuddBalanceActivityDifficulty : ThuddBalanceActivityDifficulty
{
    public int _numberOfTargets;
    public List<ThuddBalanceCoordinates> _ListCoordinates = [];
    public int _numberOfBricks;
    public int _plinthSize = 3;
    public int _plinthOffset;

    public override int NumberOfTargets => _numberOfTargets;

    public override List<ThuddBalanceCoordinates> CoordinatesList => _ListCoordinates;

    public override int NumberOfBricks => _numberOfBricks;

    public override int PlinthSize => _plinthSize;

    public override int PlinthOffset => _plinthOffset;
}

/// <summary>Draws its numbers anew each time they are read.</summary>
public sealed class RandomThuddBalanceActivityDifficulty : ThuddBalanceActivityDifficulty
{
    public int _numberOfTargets;
    public List<ThuddBalanceCoordinates> _ListCoordinates = [];
    public int _minNumberOfBricks;
    public int _maxNumberOfBricks;
    public int _minPlinthSize = 2;
    public int _maxPlinthSize = 5;
    public int _minPlinthOffset = -1;
    public int _maxPlinthOffset = 1;

    public override int NumberOfTargets => _numberOfTargets;

    public override List<ThuddBalanceCoordinates> CoordinatesList => _ListCoordinates;

    public override int NumberOfBricks => Rng.Range(_minNumberOfBricks, _maxNumberOfBricks + 1);

    public override int PlinthSize => Rng.Range(_minPlinthSize, _maxPlinthSize + 1);

    public override int PlinthOffset => Rng.Range(_minPlinthOffset, _maxPlinthOffset + 1);
}

/// <summary>One round after the other; the last one comes again and again.</summary>
public sealed class ThuddBalanceDifficultyProgression : DataAsset
{
    public List<ThuddBalanceActivityDifficulty> DifficultyProgression = [];
}
