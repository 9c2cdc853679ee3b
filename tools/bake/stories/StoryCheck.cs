using Engine;

namespace Bake;

/// <summary>Looks at all that one story names. Its script has been read, so the words, names and places are right.</summary>
sealed class StoryCheck(StoryThings things)
{
    /// <summary>Of everybody who has come into the play; none where it may be any.</summary>
    readonly Dictionary<string, string?> skeletons = [];

    public void Check(Script script)
    {
        foreach (Script.Heading heading in script.Head)
        {
            if (heading.Word == "story") things.DemandOwnNumber(heading.Line, heading.Text);
            if (heading.Word == "after") things.DemandStory(heading.Line, heading.Text);
            if (heading.Word != "cast") continue;
            if (!script.Moments.Exists(static moment => moment.When == ScriptMoment.Stage.End))
            {
                throw new ScriptError(heading.Line, "the cast is called and never released: the story has no end");
            }

            foreach (string actor in heading.Parts) skeletons[actor.Split(' ')[0]] = StoryThings.Creature;
        }

        foreach (ScriptAction action in script.Moments.SelectMany(static moment => moment.Actions)) Check(action);
    }

    void Check(ScriptAction action)
    {
        foreach ((ScriptWord.Detail detail, object value) in action.Values)
        {
            if (value is string name) Check(action, detail.Kind, name);
        }

        if (action.When is var (_, next)) Check(next);
        if (action.Then is not null) Check(action.Then);
    }

    void Check(ScriptAction action, string kind, string name)
    {
        int line = action.Line;
        switch (kind)
        {
            case "prop": skeletons[action.Who] = things.SkeletonOf(line, name); break;
            case "animation": things.DemandAnimation(line, skeletons.GetValueOrDefault(action.Who), name); break;
            case "face": things.DemandAnimation(line, StoryThings.Creature, "emotions/" + name); break;
            case "sound" or "music": things.DemandSound(line, name); break;
            case "emoticon": things.DemandEmoticon(line, name); break;
            case "attachment": things.DemandAttachment(line, name); break;
            case "bone": things.DemandBone(line, name); break;
            case "picture": things.DemandPicture(line, name); break;
        }
    }
}
