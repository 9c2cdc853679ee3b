namespace Mollips;

/// <summary>Leads several creatures through a talk.</summary>
public sealed class DialogMaster : Component
{
    /// <exception cref="ArgumentException">The first stage is for another number of creatures.</exception>
    public void PlayDialog(Dialog dialog, DialogController[] mollips)
    {
        if (dialog.stages.Length > 0 && dialog.stages[0].items.Length != mollips.Length)
        {
            throw new ArgumentException("Wrong amount of mollips for dialog", nameof(mollips));
        }

        Run(Play(dialog, mollips));
    }

    static IEnumerator<Wait> Play(Dialog dialog, DialogController[] mollips)
    {
        foreach (DialogStage stage in dialog.stages)
        {
            for (int i = 0; i < mollips.Length && i < stage.items.Length; i++)
            {
                mollips[i].ParticipateInDialog(stage.items[i], (Direction)Chance.Range(0, 2), stage.duration, null);
            }

            yield return Wait.Seconds(stage.duration);
        }
    }
}
