using Bravonauts.Content.Figures;
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Content.Figures.Parts;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Cast;

public static class Animals
{
    /// <summary>Hides where nobody looks.</summary>
    public static readonly Figure Cat = new(
        nameof(Cat),
        Heads.Block,
        Beasts.CatEars(Bright.Honey, Bright.Rose),
        Beasts.Tabby(Bright.Honey),
        Beasts.Trunk(Bright.Honey, Bright.Cream),
        Beasts.Paws(Bright.Honey, Bright.Cream),
        Beasts.Tail(Bright.Honey, Bright.Cream))
    {
        Body = AnimalBodies.Pawed,
        Size = 0.6f,
        HeadSize = 1.42f,
        Skin = Bright.Honey,
        Face = FaceStyle.Cat,
        Traits = [Traits.Animal, Traits.Cat],
        Voice = Voices.Cat,
    };
}
