namespace Bravonauts.Places.Tests;

/// <summary>Watches for one thing that is always so, whatever is played and wherever. An <see cref="Onlooker"/> has several.</summary>
internal interface IEye
{
    /// <summary>What it has seen that can't be right. The same fault has the same words whenever it is seen.</summary>
    IEnumerable<string> Faults { get; }

    /// <summary>Every half second.</summary>
    void Look();
}
