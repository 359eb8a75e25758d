using System.Numerics;

namespace Bravonauts.Jigsaw;

/// <summary>Draws cuts over a picture, to show how many pieces it will have. The real ones are others.</summary>
public sealed class JigsawPieceOverlay : Component
{
    /// <summary>A picture of one cut for each side between two pieces, as many as the largest puzzle has.</summary>
    public List<Image> overlays = [];

    /// <summary>Of the picture, in units of the canvas.</summary>
    public float previewSize = 1400;

    public void ChangeSize(Cell size, Color color)
    {
        overlays.ForEach(static line => line.SceneObject.SetActive(false));
        GenerateOverlay(size, color);
    }

    private void GenerateOverlay(Cell size, Color color)
    {
        int next = 0;
        for (int row = 0; row < size.Y; row++)
        {
            for (int column = 0; column < size.X; column++)
            {
                if (row < size.Y - 1)
                {
                    Draw(new Vector2(column + 0.5f, row + 1), 0);
                }

                if (column < size.X - 1)
                {
                    Draw(new Vector2(column + 1, row + 0.5f), -90);
                }
            }
        }

        void Draw(Vector2 cells, float turn)
        {
            Image line = overlays[next++];
            float side = previewSize / size.X;
            line.color = color;
            line.Box.Size = new Vector2(side, side / 2);
            line.Box.AnchoredPosition = cells * side - new Vector2(previewSize / 2);
            line.Transform.LocalEulerAngles = new Vector3(0, 0, turn);
            line.Transform.LocalScale = new Vector3(1, Rng.Value > 0.5f ? 1 : -1, 1);
            line.SceneObject.SetActive(true);
        }
    }
}
