/*
 * Draws small pictures onto a sign's board out of blocks, balls, tubes and rods. Each method has
 * the shape that WinterDecor.AddSign takes as its picture, an Action with a ModelBuilder, and
 * keeps no state.
 */
namespace Bravonauts.Places.WinterFun;

/// <summary>What signposts show, for who can't read.</summary>
internal static class SignPictures
{
    public static void Puzzle(ModelBuilder board)
    {
        board.Block(new Vector3(0.3f, 0.3f, 0.05f), new Vector3(0, -0.17f, 0), WinterFunLook.Cherry, round: 0.02f);
        board.Ball(new Vector3(0.08f, 0.08f, 0.03f), new Vector3(0, 0.18f, 0), WinterFunLook.Cherry);
        board.Ball(new Vector3(0.08f, 0.08f, 0.03f), new Vector3(0.19f, -0.02f, 0), WinterFunLook.Cherry);
        board.Ball(new Vector3(0.07f, 0.07f, 0.03f), new Vector3(-0.1f, -0.02f, -0.02f), WinterFunLook.Gold);
    }

    public static void Present(ModelBuilder board)
    {
        board.Block(new Vector3(0.34f, 0.28f, 0.05f), new Vector3(0, -0.2f, 0), WinterFunLook.Cherry, round: 0.02f);
        board.Block(new Vector3(0.07f, 0.3f, 0.07f), new Vector3(0, -0.21f, 0), WinterFunLook.Cream, round: 0.02f);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            // One loop of the bow to each side, with X mirrored by side. It begins and ends at the
            // same point, so the loop closes; 0.08 is also the box's -0.2 plus its height of 0.28.
            board.Tube([new(0, 0.08f, 0), new(side * 0.13f, 0.2f, 0), new(side * 0.15f, 0.09f, 0), new(0, 0.08f, 0)], 0.028f, WinterFunLook.Cream);
        }
    }

    public static void Sled(ModelBuilder board)
    {
        board.Tube([new(-0.26f, -0.14f, 0), new(0.2f, -0.14f, 0), new(0.3f, -0.04f, 0), new(0.26f, 0.06f, 0)], 0.026f, WinterFunLook.Cherry);
        board.Rod(new Vector3(-0.26f, 0.03f, 0), new Vector3(0.24f, 0.03f, 0), 0.035f, WinterFunLook.Cherry);
        // Both struts reach from the runner at -0.14 to the seat at 0.03, so these heights have to
        // change together.
        board.Rod(new Vector3(-0.16f, -0.14f, 0), new Vector3(-0.16f, 0.03f, 0), 0.022f, WinterFunLook.Cherry);
        board.Rod(new Vector3(0.1f, -0.14f, 0), new Vector3(0.1f, 0.03f, 0), 0.022f, WinterFunLook.Cherry);
    }
}
