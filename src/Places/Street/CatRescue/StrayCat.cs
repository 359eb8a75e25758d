using Bravonauts.Content.Figures.Faces;
using Bravonauts.Content.Figures.Parts;
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>What the cat is made of.</summary>
internal static class StrayCat
{
    private static readonly Color Fur = Color.FromHex("3E78E6");

    /// <summary>As blue as nothing else in the street: it is what one is to see first.</summary>
    public static readonly Figure Figure = new(
        nameof(Cat),
        Heads.Block,
        Beasts.CatEars(Fur, Bright.Rose),
        Beasts.Tabby(Fur),
        Beasts.Trunk(Fur, Bright.White),
        Beasts.Paws(Fur, Bright.White),
        Beasts.Tail(Fur, Bright.White))
    {
        Body = AnimalBodies.Pawed,
        Size = 0.82f,
        HeadSize = 1.42f,
        Skin = Fur,
        Face = FaceStyle.Cat with { Name = "Stray cat", Iris = Color.FromHex("E8A21C") },
        Voice = Animals.Cat.Voice,
    };

    public static Cat AddTo(Scene scene, Vector3 place)
    {
        SceneObject made = CommandedFigure.MakeBody(Figure, out Doll doll);
        made.Transform.Position = place;
        made.Get<NavAgent>()!.Enabled = false;

        // Whoever carries it would have to walk round it.
        made.Get<NavObstacle>()!.Enabled = false;

        // No finger can take it along.
        DragAndConnectAgent agent = made.Get<DragAndConnectAgent>()!;
        agent.Enabled = false;
        agent.holdingRefTransform = new SceneObject("Hold", made.Transform, new Vector3(0, 0.3f, -0.05f)).Transform;
        made.Add<Habits>(it => (it.animator, it.owner) = (doll.Animator, made.Name));
        made.Add<CatMoods>();
        made.Add<Claws>();
        Cat cat = made.Add<Cat>();
        scene.Add(made);
        return cat;
    }
}
