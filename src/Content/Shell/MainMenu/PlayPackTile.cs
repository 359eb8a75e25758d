using Bravonauts.App;

namespace Bravonauts.Content.Shell;

/// <summary>The big picture in the main menu that opens a play pack.</summary>
/// <param name="Scene">Where the pack begins.</param>
/// <param name="Name">Under which its history is kept. Never change it.</param>
/// <param name="Release">Later ones are shown first to those who haven't seen them.</param>
public sealed record PlayPackTile(SceneName Scene, string Name, float Release);
