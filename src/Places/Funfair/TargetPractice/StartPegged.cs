namespace Bravonauts.Places.Funfair;

/// <summary>Begins on a peg, held there as a hand would hold it. If the peg is taken, it stays where it is.</summary>
internal sealed class StartPegged : Component
{
    [Required] public MonoSnapPeg? startingPeg;

    protected override void OnStart() => startingPeg!.PegActor(Get<IActor>()!, "hold", matchRotation: true);
}
