namespace Bravonauts.Menus;

/// <summary>No key presses the button beside it, as it would under a small hand that bangs on the keyboard.</summary>
public sealed class OnlyByHand : Component;
