using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>What the hero does in a corner that has no work for him yet: he greets the child.</summary>
internal sealed class TakesItEasy : ActivityController
{
    public override void NextHeroAction(Brickling character)
    {
        if (!character.IsDragged && !character.IsInAir)
        {
            character.WaveAtCamera();
        }
    }

    public override void HandleHeroTimeOut(Brickling character) => NextHeroAction(character);
}
