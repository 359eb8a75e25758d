using Bravonauts.App;

namespace Bravonauts.Content.Shell;

/// <summary>The big picture in the main menu that opens a play pack.</summary>
/// <param name="Scene">Where the pack begins.</param>
/// <param name="Name">The pack's folder. Its history is kept under this name too, so never change it.</param>
/// <param name="Release">Later ones are shown first to those who haven't seen them.</param>
public sealed record PlayPackTile(SceneName Scene, string Name, float Release)
{
    private readonly WeakReference<PackedPicture?> shown = new(null);

    /// <summary>Taken by <c>./rehearse SCENE --cover</c>.</summary>
    public string Cover => Path.Combine(AppContext.BaseDirectory, "Places", Name, "cover.jpg");

    /// <summary>Opened once for all menus that show it at the same time: behind the first splash there are two.</summary>
    public PackedPicture? OpenCover()
    {
        lock (shown)
        {
            if (!shown.TryGetTarget(out PackedPicture? picture))
            {
                picture = PackedPicture.Open(Cover);
                shown.SetTarget(picture);
            }

            return picture;
        }
    }
}
