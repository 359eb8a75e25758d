/*
 * Builds a trough with food and the rules by which animals eat it. AddTo places the model, serves
 * four foods, then adds feeding and naps to the scene. AddFeeding makes one eating activity that
 * knows the tastes, and two ways to reach it: food dragged close to an animal, and a friend who
 * brings food. Both ways share the same eating activity, the same animals and the same food
 * filter, so a change to any of these affects both.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Props;
using Bravonauts.Meals;

namespace Bravonauts.Content.Kits;

/// <summary>
/// A trough full of food for animals. Held before their faces, they snap up what they like and turn up their noses at the rest;
/// a tap on an animal sends somebody who has food in the hand.
/// </summary>
public static class FeedingTrough
{
    /// <summary>Nobody feeds an animal by merely passing it.</summary>
    private const float Reach = 1;

    /// <summary>Everybody likes something.</summary>
    private static readonly List<FoodReactionMapping> Tastes =
    [
        new() { foodTypeTrait = Traits.Fruit, eatsFoodTraits = [Traits.Rabbit, Traits.Elephant, Traits.Reindeer, Traits.Giraffe, Traits.Bear] },
        new() { foodTypeTrait = Traits.Pizza, eatsFoodTraits = [Traits.Dog, Traits.Cat, Traits.Lion, Traits.Bear] },
        new() { foodTypeTrait = Traits.Cupcake, eatsFoodTraits = [Traits.Dog, Traits.Elephant, Traits.Bear] },
    ];

    /// <summary>
    /// A scene with a trough needs no AddFeeding of its own, as it is called here.
    /// </summary>
    public static SceneObject AddTo(Scene scene, Standing place, RideColors colors)
    {
        SceneObject trough = Shape(colors.Frame, colors.Trim, colors.Car(0)).AddTo(scene, place);
        // Four foods, as many as Shape has places. The second trait decides who likes it: apple
        // and banana both count as fruit.
        trough.Serve(
            Thing.Make(Food.Apple, Traits.Food, Traits.Fruit),
            Thing.Make(Food.Pizza, Traits.Food, Traits.Pizza),
            Thing.Make(Food.Banana, Traits.Food, Traits.Fruit),
            Thing.Make(Food.Cupcake, Traits.Food, Traits.Cupcake));
        AddFeeding(scene);
        Naps.AddTo(scene, Traits.Animal);
        return trough;
    }

    /// <summary>Lets the animals of a scene be fed, whatever the food comes from. Once is enough.</summary>
    public static InstantEatActivity AddFeeding(Scene scene)
    {
        SceneObject feeding = scene.Create("Feeding animals");
        SceneObject animals = Only("Animals", Traits.Animal);
        // Filter and source sit on one object, because dragging asks whether somebody is an animal
        // and giving has to find one.
        animals.Add<TraitBasedActorSource>(it => it.mustHaveTraits.Add(Traits.Animal));
        SceneObject food = Only("Food", Traits.Food);
        // Made before the two activities below, which both need it.
        InstantEatActivity eating = feeding.Add<InstantEatActivity>(it => it.foodReactionMappings = Tastes);
        // The way by hand: the food must come within Reach of the eater.
        feeding.Add<DragToInstantEatActivity>(it =>
        {
            (it.instantEatActivity, it.distanceFromEater) = (eating, Reach);
            (it.actorFilterObj, it.foodActorFilterObject) = (animals, food);
        });
        // The way by tap: the filter lets only humanoids be the ones who bring food. Here the food
        // filter is passed as a component, above as its object.
        feeding.Add<GiveFoodToAnimalActivity>(it =>
        {
            (it.instantEatActivity, it.animalActorSourceObj) = (eating, animals);
            (it.actorFilterObj, it.foodActorFilter) = (Only("Friends", Traits.Humanoid), food.Get<TraitBasedActorFilter>());
        });
        return eating;

        // Each filter gets a child object to itself, so that its one trait doesn't mix with the
        // others' and it goes together with the feeding.
        SceneObject Only(string name, Trait trait)
        {
            SceneObject filter = new(name, feeding.Transform);
            filter.Add<TraitBasedActorFilter>(it => it.mustHaveAll.Add(trait));
            return filter;
        }
    }

    private static Model Shape(Color wood, Color posts, Color hay) => new("Feeding trough", make =>
    {
        const float length = 2.7f;
        make.Block(new Vector3(length, 0.12f, 0.6f), new Vector3(0, 0.4f, 0), wood, round: 0.04f);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            // The long walls lean by 16 degrees in opposite directions, as the sign of the side
            // turns the angle too.
            make.Block(new Vector3(length, 0.4f, 0.12f), new Vector3(0, 0.42f, side * 0.38f), wood, new Vector3(side * 16, 0, 0), round: 0.05f);
            make.Block(new Vector3(0.16f, 0.56f, 0.98f), new Vector3(side * length / 2, 0.4f, 0), posts, round: 0.06f);
            // Two legs crossed at either end: each runs from 0.4 on one side to 0.24 on the other,
            // and they meet about 0.33 above the ground.
            make.Rod(new Vector3(side, 0.05f, -0.4f), new Vector3(side, 0.5f, 0.24f), 0.08f, posts);
            make.Rod(new Vector3(side, 0.05f, 0.4f), new Vector3(side, 0.5f, -0.24f), 0.08f, posts);
        }

        for (int i = 0; i < 7; i++)
        {
            // Seven heaps from -1.08 to 1.08, every second one 0.08 further back so that the row
            // looks loose.
            make.Ball(new Vector3(0.28f, 0.16f, 0.34f), new Vector3((i - 3) * 0.36f, 0.74f, i % 2 * 0.08f), hay);
        }

        for (int i = 0; i < 4; i++)
        {
            // Centred on the trough: -0.96, -0.32, 0.32 and 0.96. The names count from 1.
            make.Spot($"Place {i + 1}", new Vector3((i - 1.5f) * 0.64f, 0.88f, -0.05f));
        }

        make.Obstacle(new Vector3(length, 0.85f, 0.9f), default);
    });
}
