namespace Bravonauts.Places.Street;

/// <summary>A tool that has a place where it belongs.</summary>
internal interface IPropWithDefaultSnapPeg
{
    SnapPeg DefaultSnapPeg { get; }
}
