namespace Bravonauts.Places.Zoo;

/// <summary>One kind of animal in the zoo.</summary>
/// <param name="Antics">What it does when it has just broken out.</param>
internal sealed record ZooAnimal(Figure Figure, Trait Kind, BehaviourDescriptor Antics)
{
    /// <summary>Two groups of three, and every mixture of them.</summary>
    public static readonly IReadOnlyList<ZooAnimal> All =
    [
        new(Animals.Lion, Traits.Lion, Can.Cheer),
        new(Animals.Elephant, Traits.Elephant, Can.Laugh),
        new(Animals.Giraffe, Traits.Giraffe, Can.Wave),
        new(Animals.Bear, Traits.Bear, Can.Happy),
        new(Animals.Reindeer, Traits.Reindeer, Can.FreakOut),
        new(Animals.Rabbit with { Size = 0.52f }, Traits.Rabbit, Can.Do(Emotions.Amazed)),
    ];

    public static MonoActor AddTo(Scene scene, ZooAnimal animal, Vector3 place) =>
        scene.AddGuest(animal.Figure with { Traits = [.. animal.Figure.Traits, ZooTraits.Inmate] }, place.X, place.Z);

    /// <summary>Faces for the sign and the screen, and the gate as the last one.</summary>
    public static (List<AnimalIconMapping> Animals, Sprite Gate) TakePictures(Scene scene, Model gate)
    {
        Sprite[] pictures = PictureStudio.Take(scene, "Lost animals", [.. All.Select(static animal => Portrait(animal.Figure)), Picture(gate)]);
        return ([.. All.Zip(pictures, static (animal, picture) => new AnimalIconMapping(animal.Kind, picture))], pictures[^1]);
    }

    private static PictureStudio.Shot Picture(Model house)
    {
        // Nobody walks in a studio.
        SceneObject made = house.Make();
        made.GetAllInChildren<Collider>().ToList().ForEach(static wall => wall.Destroy());
        return DrawerPictures.Whole(made, house.Bounds);
    }

    private const float RoomForEars = 1.42f;

    private static PictureStudio.Shot Portrait(Figure figure)
    {
        SceneObject doll = Doll.Make(figure);
        float size = figure.Size;

        // It would wag into the next picture. The skin follows its bones, so it shrinks with them.
        if (doll.Find(Skeleton.Tail) is { } tail)
        {
            tail.Transform.LocalScale = Vector3.Zero;
        }

        // What has hoofs stands at an angle and lowers its head.
        Vector2 aside = figure.Body == AnimalBodies.Pawed ? default : new Vector2(-0.19f, -0.17f);
        return new PictureStudio.Shot(doll, (new Vector2(0, figure.Body.Height - 0.3f) + aside) * size, RoomForEars * size);
    }
}
