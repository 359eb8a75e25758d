namespace Bravonauts.BrickBuilding;

/// <summary>Some cells that belong together, in order; one may come twice.</summary>
public interface IBYO_Volume
{
    List<Cell> VolumeCoords { get; }
}

public sealed class BYO_ListVolume(List<Cell> cells) : IBYO_Volume
{
    public List<Cell> VolumeCoords => cells;
}

/// <summary>From one column to another, both included.</summary>
public sealed class BYO_Row(int yHeight, int xBegin, int xEnd) : IBYO_Volume
{
    public List<Cell> VolumeCoords { get; } = [.. Enumerable.Range(xBegin, Math.Max(0, xEnd - xBegin + 1)).Select(x => new Cell(x, yHeight))];
}

public static class VolumeExtensions
{
    public static IBYO_Volume AddOffsetToCoords(this IBYO_Volume volume, Cell offset) =>
        new BYO_ListVolume(volume.VolumeCoords.ConvertAll(cell => cell + offset));

    public static IBYO_Volume SubtractOffsetFromCoords(this IBYO_Volume volume, Cell offset) =>
        new BYO_ListVolume(volume.VolumeCoords.ConvertAll(cell => cell - offset));
}
