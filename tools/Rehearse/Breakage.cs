namespace Rehearsals;

/// <summary>Something in the scene is broken: ends the rehearsal at once and says what.</summary>
public sealed class Breakage(string message) : Exception(message);
