/*
 * Gives a child's voice to two of Snowballer's reactions: the cheer sounds only while the child is
 * in the main camera's view, the teasing wherever the child is.
 */
using quillory.prototyping_V2;

namespace Bravonauts.Places.WinterFun;

/// <summary>A child that plays here.</summary>
internal sealed class Kid : Snowballer
{
    [Inject("main")]
    private readonly Camera mainCam = null!;

    public override void Celebrate()
    {
        base.Celebrate();
        if (Utils.IsVisibleByCamera(Transform.Position, mainCam))
        {
            Transform.PlaySound("vo_Zbv_character_celebrate_short");
        }
    }

    protected override void Provoke()
    {
        base.Provoke();
        Transform.PlaySound("vo_Zbv_character_tease");
    }
}
