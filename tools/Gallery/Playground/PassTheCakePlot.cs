/*
 * Builds a cake game for three friends: stools, a tray, the cake and the CakeParty that runs the
 * play. The pegs hold the state, for whoever has the cake on the hold peg is its owner, and no
 * separate field records it. Build makes the pegs and friends before the cake, because the cake is
 * given their pegs. CakeParty then becomes the friends' current activity, answers their taps,
 * drags and time-outs, and brings a dropped cake back to the tray.
 */
using quillory.prototyping_V2;

namespace Gallery;

/// <summary>Three friends of one area who pass a cake round, and take it from each other.</summary>
internal static class PassTheCakePlot
{
    public static void Build(Plot plot)
    {
        SnapPeg[] stools = [.. new[] { -2.6f, 2.6f }.Select(x => Furniture.Stool.AddTo(plot.Scene, plot.At(x, z: 0.6f)).AddPeg("Seat"))];
        SnapPeg tray = Furniture.SnackTable.AddTo(plot.Scene, plot.At(0, z: 2.4f)).AddPeg("Place 2");
        // The order here is the order of passing: Thudd to Voltan, Voltan to Pip, and Pip back to
        // Thudd.
        Friend[] friends =
        [
            ConnectedFigure.AddTo<Friend>(plot.Scene, Heroes.Thudd, plot.At(-1.8f, z: -0.8f)),
            ConnectedFigure.AddTo<Friend>(plot.Scene, Heroes.Voltan, plot.At(0.1f, z: -1.4f)),
            ConnectedFigure.AddTo<Friend>(plot.Scene, People.Pip, plot.At(1.8f, z: -0.8f)),
        ];
        // The last in the list is Pip, so a friend added behind Pip would become the child
        // instead.
        friends[^1].isChild = true;
        // The list names the pegs meant for the cake, the tray and each friend's hold peg; the
        // stools are left out.
        ConnectivityAgent cake =
            ConnectedThing.AddTo(plot.Scene, Food.Cake, tray.Transform.Position,
                [tray, .. friends.Select(static friend => friend.itemHoldPeg!)]);
        // The cake starts out on the tray, so at first nobody has it and the first tap makes a
        // friend fetch it.
        cake.AttachedPeg = tray;
        cake.SceneObject.Add<HeardWhenTouched>();
        foreach (Friend friend in friends)
        {
            // Both stools are offered to each friend as pegs to snap to.
            friend.Get<ConnectivityAgent>()!.potentionalSnapPegs.AddRange(stools);
        }

        // OnStart reads the cake and the tray without a null check, so they are set here as the
        // component is added.
        plot.Scene.Create("Cake party").Add<CakeParty>(it => (it.friends, it.cake, it.tray) = ([.. friends], cake, tray));
    }

    private sealed class Friend : Character;

    private sealed class CakeParty : ActivityController<CakeParty>
    {
        public List<Character> friends = [];
        [Required] public ConnectivityAgent? cake;
        [Required] public SnapPeg? tray;

        /// <summary>Who has the cake brings it to the next one; who hasn't fetches it.</summary>
        public override void HandleCharacterTap(Character character)
        {
            if (!Has(character))
            {
                // Looked up before the grab, since afterwards the cake is no longer on the owner's
                // peg. It is null when nobody holds the cake, and then nobody bounces back.
                Character? owner = friends.Find(Has);
                character.GoAndGrabItem(cake!.SceneObject, () =>
                {
                    character.Celebrate();
                    // The target lies straight behind the owner, who is pushed away from where
                    // they face.
                    owner?.BounceBack(owner.Transform.Position - owner.Transform.Forward, owner.NegativeReaction);
                });
                return;
            }

            // The remainder closes the ring: for Pip at index 2, (2 + 1) % 3 = 0, which is Thudd.
            Character next = friends[(friends.IndexOf(character) + 1) % friends.Count];
            // Points from the receiver back to the giver, with height left out, so that the giver
            // stops one unit short instead of inside the receiver. From Thudd at (-1.8, -0.8) to
            // Voltan at (0.1, -1.4), in x and z, the goal is about (-0.85, -1.1).
            Vector3 way = (character.Transform.Position - next.Transform.Position) with { Y = 0 };
            // The goal is fixed at the tap, but the turn reads the receiver's position again on
            // arrival.
            character.GoToDestination(next.Transform.Position + way.Normalized(), () => character.TurnTo(next.Transform.Position, () =>
            {
                next.HoldItem(cake!.SceneObject);
                next.Celebrate();
                character.WaveAtCamera();
            }));
        }

        public override void HandleCharacterDragEnd(Character character)
        {
            // Waves only if the drag ended with the friend on a peg, such as a stool.
            if (character.ConnectivityAgent.AttachedPeg.Exists())
            {
                character.WaveAtCamera();
            }
        }

        /// <summary>Two who stand about slap hands.</summary>
        public override void HandleCharacterTimeOut(Character character)
        {
            // Neither may have the cake, and the other must be idle; without such a partner
            // nothing happens.
            if (!Has(character) && friends.Find(friend => friend != character && friend.IsIdle() && !Has(friend)) is { } other)
            {
                character.GoAndHiFiveOtherBrickling(other);
            }
        }

        protected override void OnStart()
        {
            friends.ForEach(friend => friend.ChangeCurrentActivity(this));
            cake!.Get<InputHandler>()!.OnDragEndEvent.Listen(_ =>
            {
                // A cake that was let go on a peg stays there; otherwise it hops back to the tray,
                // so it can't be left lying about.
                if (!cake.AttachedPeg.Exists())
                {
                    cake.StartRoutine(cake.HopOnPeg(tray!));
                }
            });
        }

        /// <summary>
        /// Compares what is on the hold peg with the cake, so holding any other thing doesn't
        /// count.
        /// </summary>
        private bool Has(Character character) => character.ItemHoldPeg.AttachedObject == cake!.SceneObject;
    }
}
