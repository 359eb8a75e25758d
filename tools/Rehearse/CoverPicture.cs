using Bravonauts.Content.Kits;
using Bravonauts.Places;
using Engine.Desktop;

namespace Rehearsals;

/// <summary>Saves the cover of a pack where its tile looks for it.</summary>
internal static class CoverPicture
{
    private const int Quality = 90;

    /// <returns>The file.</returns>
    /// <exception cref="FormatException">No pack begins here, or it has no cover.</exception>
    public static string Take(Stage stage)
    {
        if (AllPlaces.All.FirstOrDefault(place => place.Name == stage.Scenes.Active.Name) is not { Tile: { } tile, Cover: { } pose })
        {
            throw new FormatException($"'{stage.Scenes.Active.Name}' has no cover: see WithTile in AllPlaces.");
        }

        OffscreenPictures.DevelopPhotos(stage);
        var shoot = new CoverShoot(stage.Scenes.Active);
        shoot.Clear();
        pose(shoot);
        string file = Path.Combine("src", "Places", tile.Name, "cover.jpg");
        File.WriteAllBytes(file, Halved(shoot.Take()).ToJpeg(Quality));
        return file;
    }

    /// <summary>Taken twice as large, edges are smoother. A photo begins with its lowest row, a picture with its uppermost.</summary>
    private static Picture Halved(Texture photo)
    {
        (int width, int height) = (photo.Width / 2, photo.Height / 2);
        byte[] photographed = photo.Pixels;
        byte[] pixels = new byte[width * height * 4];
        for (int i = 0; i < pixels.Length; i++)
        {
            int column = i / 4 % width;
            int row = height - 1 - i / 4 / width;
            int first = (row * 2 * photo.Width + column * 2) * 4 + i % 4;
            int next = first + photo.Width * 4;
            pixels[i] = (byte)((photographed[first] + photographed[first + 4] + photographed[next] + photographed[next + 4] + 2) / 4);
        }

        return new Picture(width, height, pixels);
    }
}
