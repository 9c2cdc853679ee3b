namespace Mollips;

/// <summary>Builds the window in which all creatures stand on cards, those still to be found asleep in their eggs.</summary>
public static class PetsCollectionTemplate
{
    const float PictureSize = 0.8f, Feet = -74;

    public static PetsCollectionUI Build(SceneObject parent)
    {
        SceneObject window = Controls.SignPanel(parent, "ui/button-eggs", new Vector2(1200, 606)).At(0, -46);
        SceneObject cards = Controls.Element("cards", window, new Vector2(1100, 472)).At(0, -24);
        cards.Add(new GridLayout { Columns = 6, CellSize = new Vector2(170, 228), Spacing = 16 });
        PetsCollectionUI pets = window.Add(new PetsCollectionUI
        {
            eggTemplate = new Template("creature card", BuildCard),
            content = cards.RectTransform,
            uiClickSound = Sounds.Effect("ui_button"),
        });
        Controls.CloseButton(window, pets.Close);
        return pets;
    }

    static SceneObject BuildCard()
    {
        Artwork? parts = Resources.Drawing("ui/pets");
        SceneObject cell = new("creature card", rect: true);
        SceneObject face = Controls.Element("face", cell, Vector2.Zero);
        Image card = Image.Draw(face, parts?.Sprite("card"));
        SceneObject stand = Controls.Element("stand", face, Vector2.Zero).At(0, Feet, PictureSize);
        Image.Draw(stand, Resources.Sprite("creatures/shadow/shadow")).TakesPointer = false;
        Image picture = Controls.Element("picture", stand, Vector2.Zero).Add(new Image { TakesPointer = false });
        picture.RectTransform.Pivot = new Vector2(0.5f, 0);
        Image question = Image.Draw(face, parts?.Sprite("question")).At(-2, -8);
        question.TakesPointer = false;
        EggUI creature = cell.Add(new EggUI
        {
            card = card,
            mainImage = picture,
            questionMarkObject = question.Owner,
            cards = [parts?.Sprite("card"), parts?.Sprite("card.honey"), parts?.Sprite("card.teal")],
            cardAsleep = parts?.Sprite("card.asleep"),
        });
        cell.Add(new Button { Face = face.RectTransform });
        cell.Add(new Rattle
        {
            IsClosed = () => AnimalManager.Instance!.IsAnimalLocked(creature.animalKey),
            Lock = stand.Transform,
            Sound = Sounds.Effect("egg_wiggle"),
            Lead = () => creature.petsCollectionUI.ShowEgg(creature.animalKey),
        });
        return cell;
    }
}
