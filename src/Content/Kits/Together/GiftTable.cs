using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Props;
using Bravonauts.Hands;
using Bravonauts.SceneServices;
using Bravonauts.Seats;

namespace Bravonauts.Content.Kits;

/// <summary>
/// A table with presents. A tap on a friend lets whoever has one bring it, and the friend is glad; a tap on who has one sends it to the
/// nearest friend, and a tap on the table brings it back.
/// </summary>
public static class GiftTable
{
    public static SceneObject AddTo(Scene scene, Standing place, RideColors colors)
    {
        SceneObject table = Shape(colors.Frame, colors.Trim, colors.Cars.Length).AddTo(scene, place);
        SceneObject[] presents = new SceneObject[colors.Cars.Length];
        for (int i = 0; i < presents.Length; i++)
        {
            presents[i] = Thing.Make(Present(colors.Car(i), colors.Car(i + 1)), Traits.Gift);
        }

        table.Serve(presents);
        table.AnswerTouch("sfx_peg_on");
        AddGiving(scene, Traits.Gift, [.. table.Get<ComposablePeggedActivity>()!.snapPegs.Select(place => new ActivityHoldReceiver
        {
            offerableActivityObject = table,
            touchInputComponent = table.Get<TouchInputComponent>(),
            snapPeg = place,
        })]);
        return table;
    }

    /// <summary>Lets friends give each other what they hold, wherever it comes from. Once for a scene is enough.</summary>
    /// <param name="only">What is given, if not everything. Then a tap on who has it counts, too: nobody would rather eat it.</param>
    /// <param name="plates">Places that take things, too.</param>
    public static GiveHoldableActivity AddGiving(Scene scene, Trait? only = null, params List<ActivityHoldReceiver> plates)
    {
        SceneObject giving = scene.Create("Giving");
        giving.Add<TraitBasedActorSource>(it => it.mustHaveTraits = [Traits.Humanoid, Traits.Idle]);
        giving.Add<TraitBasedActorFilter>(who => (who.mustHaveAll, who.cannotHaveAny) = ([Traits.Humanoid, Traits.Idle], [Traits.InAir]));
        giving.Add<HoldingPropReaction>(it =>
        {
            (it.activityObjects, it.reactionBehaviourDescriptor) = ([giving], Can.Cheer);
            it.heldActorFilterObject = scene.Carrier<TraitBasedActorFilter>();
            it.holdingActorFilterObject = scene.FilterFor(Traits.Humanoid);
        });
        return giving.Add<GiveHoldableActivity>(it =>
        {
            (it.receiverActorSourceObject, it.giverActorFilterObject, it.offerableActivityTargets) = (giving, giving, plates);
            it.maxDistanceFromGiver = 12;
            if (only != null)
            {
                it.holdableMappings[0].holdableMustHaveAll.Add(only);
                (it.useGiverTaps, it.optionalGiverInitialActorFilterObject) = (true, scene.FilterFor(Traits.Humanoid));
                it.optionalReceiverActorFilterObject = scene.FilterFor(Traits.Humanoid, Traits.Idle);
            }
        });
    }

    private static Model Present(Color paper, Color ribbon) => new("Present", make =>
    {
        make.Block(new Vector3(0.46f, 0.38f, 0.4f), default, paper, round: 0.04f);
        make.Block(new Vector3(0.5f, 0.1f, 0.44f), new Vector3(0, 0.36f, 0), paper, round: 0.035f);
        make.Block(new Vector3(0.1f, 0.47f, 0.455f), default, ribbon, round: 0.02f);
        make.Block(new Vector3(0.515f, 0.47f, 0.1f), default, ribbon, round: 0.02f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Tube([new(0, 0.47f, 0), new(side * 0.17f, 0.62f, 0), new(side * 0.2f, 0.5f, 0), new(0, 0.47f, 0)], 0.035f, ribbon);
        }

        make.Ball(0.06f, new Vector3(0, 0.49f, 0), ribbon);
    });

    private static Model Shape(Color cloth, Color border, int places) => new("Gift table", make =>
    {
        float length = 0.4f + places * 0.72f;
        make.Block(new Vector3(length, 0.1f, 0.9f), new Vector3(0, 0.72f, 0), cloth, round: 0.045f);
        make.Block(new Vector3(length - 0.06f, 0.34f, 0.84f), new Vector3(0, 0.42f, 0), cloth, round: 0.05f);
        int scallops = (int)(length / 0.26f);
        for (int i = 0; i < scallops; i++)
        {
            make.Ball(new Vector3(0.13f, 0.12f, 0.05f), new Vector3((i - (scallops - 1) / 2f) * length / scallops, 0.44f, -0.42f), border);
        }

        foreach (float x in (ReadOnlySpan<float>)[-1, 1])
        {
            foreach (float z in (ReadOnlySpan<float>)[-0.32f, 0.32f])
            {
                make.Can(0.065f, 0.5f, new Vector3(x * (length / 2 - 0.16f), 0, z), border);
            }
        }

        for (int i = 0; i < places; i++)
        {
            make.Spot($"Place {i + 1}", new Vector3((i - (places - 1) / 2f) * 0.72f, 0.82f, 0));
        }

        make.Obstacle(new Vector3(length, 0.82f, 0.9f), default);
    });
}
