namespace Bravonauts.InView;

/// <summary>On something large that answers everywhere, such as a building wall, or on one of many: whoever stands before it hides no toy.</summary>
public sealed class MayBeHidden : Component;
