namespace Bravonauts.Places.BuildingSite;

/// <summary>Marks what is rubble as soon as a building has come down.</summary>
public sealed class CleanupTarget : Component;
