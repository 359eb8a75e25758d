/*
 * Sets a small picnic where PicnicCorner decides what two figures do. Build makes stools, tray,
 * figures and cake and passes them to the corner. In OnStart the corner gives itself to both
 * figures as their activity, and its Next and TimeOut methods then choose their actions. Longer
 * actions are chains of callbacks, each step starting when the one before is done.
 */
using quillory.prototyping;

namespace Gallery;

/// <summary>A hero and a neighbour who do what their corner tells them.</summary>
internal static class CornerPlot
{
    public static void Build(Plot plot)
    {
        SnapPeg[] stools = [.. new[] { -2.1f, 2.1f }.Select(x => Furniture.Stool.AddTo(plot.Scene, plot.At(x, z: 0.4f)).AddPeg("Seat"))];
        SnapPeg tray = Furniture.SnackTable.AddTo(plot.Scene, plot.At(0, z: 2.4f)).AddPeg("Place 2");
        Starbrave hero = CommandedFigure.AddHeroTo(plot.Scene, plot.At(-0.7f, z: -0.4f));
        Civilian tilla = CommandedFigure.AddTo(plot.Scene, People.Tilla, plot.At(1, z: -1.2f));
        // Made after the figures, because the pegs that hold items on them are among the places
        // the cake may go.
        DragAndConnectAgent cake = CommandedThing.AddTo(plot.Scene, Food.Cake, tray.Transform.Position, tray, hero.itemHoldPeg!, tilla.itemHoldPeg!);
        cake.AttachedPeg = tray;
        cake.SceneObject.Add<HeardWhenTouched>();
        hero.hasShield = true;
        // Lets both figures be put on the stools, too.
        hero.Get<DragAndConnectAgent>()!.potentionalSnapPegs.AddRange(stools);
        tilla.Get<DragAndConnectAgent>()!.potentionalSnapPegs.AddRange(stools);
        plot.Scene.Create("Picnic corner")
            .Add<PicnicCorner>(it =>
            {
                it.hero = hero;
                it.neighbour = tilla;
                it.cake = cake;
                it.tray = tray;
                it.stools = [.. stools];
            });
    }

    /// <summary>Taps on the hero: he hops from stool to stool, and brings the neighbour her cake.</summary>
    private sealed class PicnicCorner : ActivityController<PicnicCorner>
    {
        [Required] public Starbrave? hero;
        [Required] public Civilian? neighbour;
        [Required] public DragAndConnectAgent? cake;
        [Required] public SnapPeg? tray;
        public List<SnapPeg> stools = [];

        private int step;

        public override void NextHeroAction(Brickling character)
        {
            step++;
            SnapPeg stool = stools[step % stools.Count];
            // Steps 1 and 2 go to stools 1 and 0, and step 3 fetches the cake. A stool that isn't
            // free leads to the cake as well, so a tap still does something.
            if (step % 3 != 0 && stool.IsFreeFor(character.SceneObject))
            {
                // He stops 0.8 before the stool and jumps from there.
                character.GoToDestination(stool.Transform.Position - Vector3.UnitZ * 0.8f, () => character.JumpOnPeg(stool, character.WaveAtCamera));
            }
            else
            {
                character.GoAndGrabItem(cake!.SceneObject,
                    () => character.GoToDestination(neighbour!.Transform.Position - Vector3.UnitX,
                        () => character.TurnTo(neighbour.Transform.Position, Share)));
            }
        }

        public override void NextCivilianAction(Brickling character) =>
            character.TurnTo(hero!.Transform.Position, () => character.WaveAt(hero.HeadTransform));

        public override void HandleHeroTimeOut(Brickling character)
        {
            // The shield comes only when his hand is empty, so it can't clash with the cake he may
            // be carrying.
            if (!character.ItemHoldPeg.AttachedObject.Exists())
            {
                hero!.ProduceShield();
            }
        }

        protected override void OnStart()
        {
            hero!.HandleActivityChange(this);
            neighbour!.HandleActivityChange(this);
            cake!.OnDragEnd.Listen(_ =>
            {
                // Dropped where no peg took it, the cake goes back to the tray instead of lying
                // about.
                if (!cake.AttachedPeg.Exists())
                {
                    cake.AttachToPeg(tray!);
                }
            });
        }

        private void Share()
        {
            neighbour!.Celebrate();
            // Leaves her 1.5 seconds to celebrate before the cake returns to the tray, ready for
            // the next round.
            hero!.DoAfter(1.5f, () =>
            {
                cake!.AttachToPeg(tray!);
                hero.WaveAtCamera();
            });
        }
    }
}
