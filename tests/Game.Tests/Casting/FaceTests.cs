/*
 * Checks that traits choose the facial expression of an actor and that one can step through the
 * faces by hand. AddFace builds an actor with a default face at x = 0.25, glad at 0.5 and sad at
 * 0.75, and returns a function that reads the offset from the renderer.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Faces;

namespace Bravonauts.Tests.Casting;

public sealed class FaceTests : CastingTest
{
    private readonly Trait glad = new() { Name = "Glad" };
    private readonly Trait sad = new() { Name = "Sad" };

    [Fact]
    public void The_last_word_of_a_trait_makes_the_face()
    {
        FacialExpressionsComponent face = AddFace(out Func<Vector2> shown);
        Assert.Equal(new Vector2(0.25f, 0), shown());
        IActor actor = face.Get<IActor>()!;
        actor.AddTrait(glad);
        actor.AddTrait(sad);
        Assert.Equal(new Vector2(0.75f, 0), shown());
        // The latest change decides: taking glad away brings back the default 0.25, although the
        // actor still has sad.
        actor.RemoveTrait(glad);
        Assert.Equal(new Vector2(0.25f, 0), shown());
    }

    [Fact]
    public void One_leafs_through_all_faces_and_back()
    {
        FacialExpressionsComponent face = AddFace(out Func<Vector2> shown);
        face.offset = new Vector2(0.75f, 0.75f);
        face.NextFace();
        // Going on from x = 0.75 wraps x to 0 and moves y too, so PrevFace has to restore both
        // parts.
        Assert.Equal(new Vector2(0, -0.125f), shown());
        face.PrevFace();
        Assert.Equal(new Vector2(0.75f, 0.75f), shown());
    }

    private FacialExpressionsComponent AddFace(out Func<Vector2> shown)
    {
        MonoActor actor = AddActor("Kippo", Vector3.Zero, it =>
        {
            it.Add<PrefabReferences>(parts => parts.FaceRenderer = it.Add<MeshRenderer>());
            it.Add<FacialExpressionsComponent>(face =>
            {
                face.defaultExpression = At(0.25f);
                face.traitToFacialExpressionMappings =
                    new()
                    {
                        traitMapVos = [new() { Trait = glad, facialExpressionPreset = At(0.5f) },
                        new() { Trait = sad, facialExpressionPreset = At(0.75f) }]
                    };
            });
        });
        Stage.Step();
        Renderer print = actor.Get<MeshRenderer>()!;
        // The offset is read anew at each call, so one function serves before and after a change.
        shown = () => new Vector2(print.Overrides.GetVector("_Offset").X, print.Overrides.GetVector("_Offset").Y);
        return actor.Get<FacialExpressionsComponent>()!;
    }

    private static FacialExpressionPresetSo At(float x) => new() { offsetLocation = new Vector2(x, 0) };
}
