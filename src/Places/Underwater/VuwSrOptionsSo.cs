using Bravonauts.DeveloperTools;

namespace Bravonauts.Places.Underwater;

/// <summary>What developers can do with the sea.</summary>
public sealed class VuwSrOptionsSo : BaseSrOptionsSo;
