using Mollips.HatDecoration;
using Quillotar;

namespace Mollips.Showroom;

/// <summary>
/// A piece of furniture and who uses it, one after the other. Another piece, its uses and creatures can be named in the saved value
/// "Showroom_Use": <c>bed/ActivateSleep bunny/ActivateJump owl/ActivateSleep mouse-kid</c>. A third word,
/// as in <c>bath/ActivateBath cat dropped</c>, lets it fall in from a finger. With "Showroom_Hat", adults wear the hat of
/// this number.
/// </summary>
static class UseShowroom
{
    const string Example = "armchair/ActivateSleep mouse-kid/ActivateSwing bunny";

    const float Middle = -46;

    public static void Build()
    {
        Playground.BuildRooms();
        string[] wanted = SavedData.GetString("Showroom_Use", Example).Split('/');
        HousePlan.Piece piece = Array.Find(HousePlan.Furniture, piece => piece.Drawing == wanted[0]);
        ItemBase item = (piece with { X = Middle }).Place();
        item.Owner.Add(new Director(item, [.. wanted.Skip(1).Select(static use => use.Split(' '))]));
    }

    sealed class Director(ItemBase item, string[][] cast) : Component
    {
        protected override void Start() => Run(Direct());

        IEnumerator<Wait> Direct()
        {
            // The house wakes before anybody moves in.
            yield return Wait.NextFrame;
            for (int i = 0; i < cast.Length; i++)
            {
                (string use, string creature, bool isDropped) = (cast[i][0], cast[i][1], cast[i].Length > 2);
                string key = creature.Split('-')[0];
                AnimalManager.AnimalStage stage = key == creature ? AnimalManager.AnimalStage.Adult : AnimalManager.AnimalStage.Kid;
                GrownAnimal animal = Playground.AddCreature(key, "", stage, Middle - 2 + (i * 4), item.Transform.Position.Z - 2.5f);
                if (SavedData.GetInt("Showroom_Hat", -1) is >= 0 and int hat) animal.Get<HatController>()?.hatItem = HatShowroom.Make(HatBox.Hats[hat]);
                animal.SwapSkin(AnimalManager.Instance!.GetFullSkinName(key));
                if (isDropped) animal.ChangeBodyState(GrownAnimal.ANIMAL_BODY_STATE.Dragging);
                Dictionary<string, ObjectOfInterest> ways =
                    item.Owner.GetAll<ObjectOfInterest>().ToDictionary(static way => way.action!.Method.Name);
                if (ways.TryGetValue(use, out ObjectOfInterest? way)) animal.animalAI.SelectAction(way);
                else Log.Error($"The {item.Name} has no \"{use}\", only {string.Join(", ", ways.Keys)}.");
                yield return Wait.Seconds(2);
            }
        }
    }
}
