namespace Bravonauts.Casting;

/// <summary>Wings that beat while their owner flies.</summary>
public interface IHummeraWingsComponent : IActorComponent
{
    void SetIsFlying(bool flying);
}
