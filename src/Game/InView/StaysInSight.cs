namespace Bravonauts.InView;

/// <summary>On a place's main toy: whoever has nothing to do there stands beside it, and hides no part of it.</summary>
public sealed class StaysInSight : Component;
