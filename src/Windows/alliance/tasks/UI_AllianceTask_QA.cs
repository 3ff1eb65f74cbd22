namespace Banners;

/// <summary>The question that ends a search task. A wrong answer brings another one.</summary>
public sealed class UI_AllianceTask_QA : UI_HalfScreenWindow
{
    const double SecondsAfterWrongAnswer = 2;

    public UIText m_QuestionTxt = null!;
    public UI_AllianceTask_QA_Item m_AnswerObject = null!;

    AllianceState alliance_ = null!;
    CellList<UI_AllianceTask_QA_Item> answers_ = null!;
    g_alliance_task_question curQA_ = null!;
    bool isAnswered_;

    void OnOpen()
    {
        if (this.EnterAlliance() is not { } alliance) return;
        alliance_ = alliance;
        answers_ = new(m_AnswerObject);
        Ask();
    }

    void Ask()
    {
        var questions = GameMgr.inst.g_alliance_task_question_k;
        curQA_ = questions.GetAt(World.Client.Random.Next(questions.Count)).Value;
        isAnswered_ = false;
        m_QuestionTxt.TranslateText = curQA_.question;
        string[] keys = [curQA_.answer0, curQA_.answer1, curQA_.answer2, curQA_.answer3];
        answers_.Show(keys.Where(key => key != ""), (item, key) => item.Init(key, () => Answer(item, key == curQA_.right)));
    }

    void Answer(UI_AllianceTask_QA_Item item, bool isRight)
    {
        if (isAnswered_) return;
        isAnswered_ = true;
        item.Mark(isRight);
        if (isRight) this.Await<client_error, cs_rewards?>(alliance_.FinishTask, Finish);
        else RunToEnd(AskAgain());
    }

    IEnumerator<Wait> AskAgain()
    {
        yield return Wait.Real(SecondsAfterWrongAnswer);
        Ask();
    }

    void Finish(client_error result, cs_rewards? rewards)
    {
        close();
        if (rewards is null)
        {
            AllianceWindows.ShowFailure(result);
            OpenTasks();
            return;
        }
        alliance_.mine.DismissTaskTalkNpc();
        UI_Loot.Show(rewards, OpenTasks);

        static void OpenTasks() => UIWindowMgr.open("UI_AllianceTask");
    }
}

public sealed class UI_AllianceTask_QA_Item : UiComponent
{
    public SceneObject m_YImg = null!, m_NImg = null!, m_Mask = null!;
    public UIText m_Content = null!;

    Action? choose_;

    public void Init(string key, Action choose)
    {
        choose_ = choose;
        m_Content.TranslateText = key;
        m_Mask.IsActive = m_YImg.IsActive = m_NImg.IsActive = false;
    }

    public void Mark(bool isRight)
    {
        m_Mask.IsActive = true;
        m_YImg.IsActive = isRight;
        m_NImg.IsActive = !isRight;
    }

    public void OnClickAnswer() => choose_?.Invoke();
}
