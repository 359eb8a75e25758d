namespace Bravonauts.Behaviours;

/// <summary>Names a moment that a behaviour announces, such as a blow landing. Only its identity counts.</summary>
public sealed class BehaviourEmission : DataAsset;
