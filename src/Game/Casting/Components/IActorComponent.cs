namespace Bravonauts.Casting;

/// <summary>Marks what <see cref="IActor.GetActorComponent{T}"/> can find.</summary>
public interface IActorComponent;

/// <summary>Marks what <see cref="IProp.GetPropComponent{T}"/> can find.</summary>
public interface IPropComponent;
