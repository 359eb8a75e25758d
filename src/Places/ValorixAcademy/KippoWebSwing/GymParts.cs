namespace Bravonauts.Places.ValorixAcademy;

/// <summary>What the levels are built from, besides the rides.</summary>
internal static class GymParts
{
    /// <summary>Farther back a post would hide who stands there.</summary>
    public const float BeforePosts = Middle + Posts - 0.6f;

    private const float Thickness = 0.34f;

    /// <summary>So that whoever hangs from a finger is over it.</summary>
    private const float Depth = 4;
    private const float Middle = -0.9f;
    private const float Posts = Depth / 2 - 0.6f;

    /// <summary>A board with pegs on two posts. A tap calls a hero up.</summary>
    /// <param name="height">Of its top.</param>
    public static void Ledge(Scene scene, float x, float height, float width, Color color)
    {
        SceneObject ledge = Look(height, width, color).AddTo(scene, new Vector3(x, height, Middle));
        ledge.MakeTouchable();
        ledge.Add<GymGround>();
    }

    private static Model Look(float height, float width, Color color) => new("Ledge", make =>
    {
        make.IsOffGround = true;
        make.Block(new Vector3(width, Thickness, Depth), new Vector3(0, -Thickness, 0), color, round: 0.1f);
        int columns = (int)(width / BrickGrid.Stud);
        make.Pegs(columns, 1, new Vector3(0, -0.01f, -Depth / 2 + BrickGrid.Stud * 0.7f), Color.Lerp(color, Color.White, 0.3f));
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            Vector3 foot = new(side * (width / 2 - 0.5f), -height, Posts);
            make.Rod(foot, foot with { Y = -Thickness }, 0.17f, AcademyRooms.Cream);
            make.Can(0.36f, 0.12f, foot, color);
        }

        make.Obstacle(new Vector3(width, Thickness, Depth), new Vector3(0, -Thickness, 0));
    });
}
