using quillory.prototyping_V2;

namespace Bravonauts.Places.WinterFun;

/// <summary>Where nothing is to be done yet: whoever is touched waves, and is glad the next time.</summary>
internal sealed class RestingArea : ActivityController
{
    private int touches;

    public override void HandleCharacterTap(Character character)
    {
        if (touches++ % 2 == 0)
        {
            character.WaveAtCamera();
        }
        else
        {
            character.Celebrate();
        }
    }
}
